using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;

namespace Client.Games.GameWhacMole;

// The player's own hammer. What it does is the server's to say.
public sealed partial class CaveManager
{
    /// <summary>From the tap until the hammer has come down.</summary>
    private const double Swing = 0.12;

    /// <summary>Until the hammer is up again.</summary>
    private const double Rest = 0.25;

    /// <summary>The hammers of the player that are in the air.</summary>
    private static readonly object Swinging = new();

    /// <summary>Off while the player cannot pay for any hammer; the next strike at the table turns it on again.</summary>
    private bool CanAttack = true;

    private int CurAttackHoleID;

    private static long Coins => HallDataMgr.Instance.m_accountData.m_UserScore;

    /// <summary>For scripts: the player can't pay for any hammer.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void ShowShop()
    {
    }

    private void OnClickAttack(Cave cave, int HoleID)
    {
        CurAttackHoleID = HoleID;
        if (CanAttack) SendAttack(cave, HoleID);
    }

    private void SendAttack(Cave cave, int HoleID)
    {
        if (cave.Holes[HoleID].Mole == null) return;
        var cost = WhacMoleFour.Instance!.GetCurBaseScore();
        if (cost >= Coins)
        {
            NoBullent();
            return;
        }
        // Another tap may follow before this hammer has come down: each pays for its own hole.
        Tween.After(Swing, () => RoomRequests.Strike.Send(cost, HoleID), realTime: true, this, id: Swinging);
        PlayHammerAnimation(cave, HoleID, ButtonManager.Instance!.CurSelectIndex, Self);
        PlayHammerAttackAnimation(cave, HoleID);
        CallBackFishSound?.Invoke(WhacSoundType.HummerClick);
    }

    /// <summary>Strikes the same hole again for a player who has left that to the game, unless he has just struck by hand.</summary>
    private void ContinueCheck(Cave cave)
    {
        var hud = ButtonManager.Instance!;
        if (!hud.ContinuityStatue || Tween.IsRunning(Swinging)) return;
        Tween.After(Rest, () =>
        {
            if (hud.ContinuityStatue && CanAttack && CurAttackHoleID < cave.Holes.Length) SendAttack(cave, CurAttackHoleID);
        }, realTime: true, this, id: Swinging);
    }

    private void NoBullent()
    {
        if (Coins >= WhacMoleFour.Instance!.ConfigData!.nBaseScore[0])
        {
            GlobalTip.Instance?.ShowFlyTips("由于您的金币不足,已为您切换到合适的锤子");
            ButtonManager.Instance!.HummerSelect(0);
            return;
        }
        CanAttack = false;
        GlobalTip.Instance?.ShowFlyTips("金币不足，不能攻击了！");
        ShowShop();
    }

    private void PlayHammerAnimation(Cave cave, int HoleID, int HummerLevel, int chairid) =>
        SendMsg(new Msg<int, int, int, int>(MoleMessages.ShowHammer, HoleID, cave == CaveType2 ? BossField : BoxScene, HummerLevel + 1, chairid));

    /// <summary>The mole that is hit squeals, and whoever looks out of the hole then goes on as before.</summary>
    private static void PlayHammerAttackAnimation(Cave cave, int curAttackHoleId)
    {
        var hole = cave.Holes[curAttackHoleId];
        if (hole.Mole != null) WhacMoleFour.SetSGAnimation(hole.Figure, "Animation2", false, () =>
        {
            if (hole.Mole != null) WhacMoleFour.SetSGAnimation(hole.Figure, "Animation1", true);
        });
    }
}
