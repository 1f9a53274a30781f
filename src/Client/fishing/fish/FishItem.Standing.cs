using System.Numerics;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Fish without a path: bosses that sway in the middle of the sea until they flee, and piranhas that attack a seat.
public partial class FishItem
{
    private const float EnterSeconds = 0.75f;
    private const float SwaySpeed = 50;
    private const float FleeSpeed = 568;

    /// <summary>Seconds since a swaying boss appeared; null for other fish.</summary>
    private float? _swaySeconds;
    private bool _isFleeing;

    /// <summary>Lets the fish grow in the middle of the sea and sway there.</summary>
    internal void Enter()
    {
        _swaySeconds = 0;
        Sway(0);
    }

    /// <summary>Lets the fish swim to the left edge, where it dies.</summary>
    internal void Flee() => (_isFleeing, bezierGroup) = (true, []);

    /// <param name="heading">Direction in degrees, 0 to 360.</param>
    internal void StandAt(Vector2 at, float heading)
    {
        Object.LocalPosition = new Vector3(at, Object.LocalPosition.Z);
        Turn(m_fFishData?.m_nFishKind ?? 0, heading);
    }

    /// <summary>Moves the fish forward and back. Does nothing while a previous attack is running.</summary>
    internal void Lunge(Vector2 at, Action whenThere)
    {
        if (Tween.IsRunning(this)) return;
        var rest = Object.LocalPosition;
        new Sequence()
            .Append(Object.TweenMove(new Vector3(at, rest.Z), 0.75).Ease(Ease.InOutBack))
            .Callback(whenThere)
            .Append(Object.TweenMove(rest, 0.25))
            .Id(this);
    }

    private void StopStanding(FishItemData data)
    {
        (_swaySeconds, _isFleeing) = (null, false);
        if (data.m_PiranhaBoss) Tween.Kill(this);
    }

    private void MoveInPlace()
    {
        if (_isFleeing) Flee(Time.Delta);
        else if (_swaySeconds is { } seconds && (seconds < EnterSeconds || !m_bIsFrozen)) Sway(Time.Delta);
    }

    private void Flee(float seconds)
    {
        var at = Object.LocalPosition;
        StandAt(new Vector2(Math.Max(0, at.X - (FleeSpeed * seconds)), at.Y), 180);
        if (Object.LocalPosition.X == 0) OnPlayDead(0);
    }

    /// <summary>Moves the fish two seconds to the right, four to the left, and two back to the middle.</summary>
    private void Sway(float seconds)
    {
        var time = (_swaySeconds ?? 0) + seconds;
        _swaySeconds = time;
        var part = Math.Max(0, time - EnterSeconds) % 8;
        var aside = part < 2 ? part : part < 6 ? 4 - part : part - 8;
        StandAt((Define.Screen / 2) + new Vector2(aside * SwaySpeed, 0), part is >= 2 and < 6 ? 180 : 0);
        if (time < EnterSeconds) Object.LocalScale *= Math.Max(0.01f, time / EnterSeconds);
    }
}
