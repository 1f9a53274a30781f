using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>How things move and how loud they are, the same in every view. Templates let things come with <see cref="Appears"/>.</summary>
public static class Motion
{
    /// <summary>What others do is smaller than what the player does, half as solid, and a third as loud.</summary>
    public const float OthersSize = 0.62f, OthersCover = 0.5f, OthersLoudness = 0.35f;

    /// <summary>Money is counted up in so many seconds.</summary>
    public const double CountSeconds = 0.5;

    private const double LeaveSeconds = 0.2;

    /// <summary>A page that lies over a view comes, or leaves.</summary>
    public static void Open(this SceneObject page, bool on)
    {
        page.GetOrAddComponent<Appears>();
        Tween.KillTarget(page, complete: true);
        if (on) page.Active = true;
        else if (page.Active) page.Leave();
    }

    /// <summary>Draws back, and is hidden then.</summary>
    public static void Leave(this SceneObject obj)
    {
        // Whoever presses twice finds it in its full size again.
        Tween.KillTarget(obj, complete: true);
        var size = obj.LocalScale;
        obj.TweenScale(0, LeaveSeconds).Ease(Ease.InBack).OnComplete(() => (obj.Active, obj.LocalScale) = (false, size));
    }

    /// <summary>A number jumps out and settles.</summary>
    public static Sequence Jump(this SceneObject number, float size = 1)
    {
        number.LocalScale = new Vector3(0.3f * size);
        return new Sequence()
            .Append(number.TweenScale(1.35f * size, 0.16))
            .Append(number.TweenScale(size, 0.14).Ease(Ease.InOutSine));
    }

    /// <summary>The coin beside money that has grown.</summary>
    public static void Hop(this SceneObject coin)
    {
        Tween.KillTarget(coin, complete: true);
        coin.TweenPunchScale(new Vector3(0.4f, 0.4f, 0), 0.3, 10, 0.3f);
    }
}
