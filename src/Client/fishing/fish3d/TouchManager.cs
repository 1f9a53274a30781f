/*
 * Supplies the 3D room's answers to questions that the base class leaves open: how fast a cannon
 * fires, what happens to a prepared torpedo, and which fish lies under a touch. The torpedo
 * methods share AppConst.boomPrepareId, in which only a positive value counts as prepared.
 */
using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Define = Client.Tables.Fish3D.Define;

namespace Client.Fishing.Fish3D;

/// <summary>Aiming and shooting in the 3D room, with its own rates of fire. A touch selects the fish in front.</summary>
public sealed class TouchManager : GameFishRedPackage.TouchManager
{
    private const float Plain = 1.1f;
    private const float Rage = 1.2f;
    private const float Aim = 1.3f;
    private const float Hurry = 1.25f;

    protected override float SpeedOf(int cannon, float bonus, bool rages, bool aims)
    {
        // With a bonus, aiming and rage count the same: a bonus of 0.2 gives 1.25 * 1.2 = 1.5.
        // Without one, aiming outranks rage.
        if (bonus > 0) return (rages || aims ? Hurry : Plain) * (1 + bonus);
        return aims ? Aim : rages ? Rage : Plain;
    }

    protected override void AimTorpedo()
    {
        if (AppConst.boomPrepareId > 0) (GameFishRedPackage.ButtonManager.Instance as ButtonManager)?.UseBoom(AppConst.boomPrepareId);
        RoomMessages.TorpedoPutDown.Send();
    }

    protected override void PutTorpedoDown()
    {
        // -1 fails the test in AimTorpedo, so a later call there uses no torpedo.
        AppConst.boomPrepareId = -1;
        GameFishRedPackage.EffectMananger.Hide(EffectId.BoomPrepare);
        RoomMessages.TorpedoPutDown.Send();
    }

    /// <summary>
    /// Scales the touch from the shared screen size to that of the 3D room before the lookup.
    /// </summary>
    protected override GameFishRedPackage.FishItem? FishAt(Vector2 at) =>
        (GameFishRedPackage.FishManager.Instance as FishManager)?.At(at * Define.Screen / Tables.Define.Screen);
}
