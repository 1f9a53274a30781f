using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>Animations and volumes that all views share. In templates, use <see cref="Appears"/> instead.</summary>
public static class Motion
{
    /// <summary>Size, opacity and loudness of other players' effects, relative to the player's own.</summary>
    public const float OthersSize = 0.62f, OthersCover = 0.5f, OthersLoudness = 0.35f;

    /// <summary>Seconds in which a changed amount of money is counted up.</summary>
    public const double CountSeconds = 0.5;

    private const double LeaveSeconds = 0.2;

    /// <summary>Shows or hides a page that covers a part of its view. Its lists begin at their top each time it is opened.</summary>
    public static void Open(this SceneObject page, bool on)
    {
        page.GetOrAddComponent<Appears>();
        Tween.KillTarget(page, complete: true);
        if (!on)
        {
            if (page.Active) page.Leave();
            return;
        }
        if (page.Active) return;
        page.Active = true;
        foreach (var list in page.GetAllBelow<ScrollView>()) list.ToTop();
    }

    /// <summary>Shrinks an object and hides it.</summary>
    public static void Leave(this SceneObject obj)
    {
        // Ends an earlier animation, so that the size isn't read while it changes.
        Tween.KillTarget(obj, complete: true);
        var size = obj.LocalScale;
        obj.TweenScale(0, LeaveSeconds).Ease(Ease.InBack).OnComplete(() => (obj.Active, obj.LocalScale) = (false, size));
    }

    /// <summary>Makes a new number pop up and settle.</summary>
    public static Sequence Jump(this SceneObject number, float size = 1)
    {
        number.LocalScale = new Vector3(0.3f * size);
        return new Sequence()
            .Append(number.TweenScale(1.35f * size, 0.16))
            .Append(number.TweenScale(size, 0.14).Ease(Ease.InOutSine));
    }

    /// <summary>Bounces the coin beside an amount that has grown.</summary>
    public static void Hop(this SceneObject coin)
    {
        Tween.KillTarget(coin, complete: true);
        coin.TweenPunchScale(new Vector3(0.4f, 0.4f, 0), 0.3, 10, 0.3f);
    }
}
