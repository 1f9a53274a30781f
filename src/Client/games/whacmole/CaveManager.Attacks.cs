using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;

namespace Client.Games.GameWhacMole;

// Strikes of the player. The server decides about their results.
public sealed partial class CaveManager
{
    /// <summary>Seconds from the tap until the hammer hits.</summary>
    private const double Swing = 0.12;

    /// <summary>Seconds until an automatic strike follows.</summary>
    private const double Rest = 0.25;

    /// <summary>Id of the timers for the player's strikes that are still under way.</summary>
    private static readonly object Swinging = new();

    /// <summary>
    /// Number of coins with which the player couldn't pay for any hammer. When he has more or fewer, or after the next strike of any player, he
    /// can try again.
    /// </summary>
    private long? _tooFew;

    private bool CanAttack => Coins != _tooFew;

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
        // The player may tap another hole before the hammer hits, so each strike remembers its own hole and price.
        Tween.After(Swing, () => RoomRequests.Strike.Send(cost, HoleID), realTime: true, this, id: Swinging);
        PlayHammerAnimation(cave, HoleID, ButtonManager.Instance!.CurSelectIndex, Self);
        PlayHammerAttackAnimation(cave, HoleID);
        CallBackFishSound?.Invoke(WhacSoundType.HummerClick);
    }

    /// <summary>Repeats the last strike if automatic strikes are on, unless the player has just tapped.</summary>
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
        _tooFew = Coins;
        GlobalTip.Instance?.ShowFlyTips("金币不足，不能攻击了！");
        ShowShop();
    }

    private void PlayHammerAnimation(Cave cave, int HoleID, int HummerLevel, int chairid) =>
        SendMsg(new Msg<int, int, int, int>(MoleMessages.ShowHammer, HoleID, cave == CaveType2 ? BossField : BoxScene, HummerLevel + 1, chairid));

    /// <summary>Plays the animation of a mole that is hit, and then the normal one of the mole that is in the hole by then.</summary>
    private static void PlayHammerAttackAnimation(Cave cave, int curAttackHoleId)
    {
        var hole = cave.Holes[curAttackHoleId];
        if (hole.Mole != null) WhacMoleFour.SetSGAnimation(hole.Figure, "Animation2", false, () =>
        {
            if (hole.Mole != null) WhacMoleFour.SetSGAnimation(hole.Figure, "Animation1", true);
        });
    }
}
