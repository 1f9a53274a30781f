using System.Numerics;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

// Longer effects: lightning and bombs, dice, boxes, the boss, and the change of scenes.
public sealed partial class EffectManager
{
    /// <summary>Names of the banners' animations, by scene.</summary>
    private static readonly string[] PointSkeldaName = ["Animation1", "Animation3", "Animation2"];

    /// <summary>Shows clouds, and then lightning that strikes one hole after the other.</summary>
    private void ShowThunderEffect(Msg<int[], long, long, int> thunder)
    {
        var (holes, gain, seat) = (thunder.value1, thunder.value2, thunder.value4);
        if (!Array.Exists(holes, static hole => hole >= 0))
        {
            ButtonManager.Instance?.Pay(seat, gain);
            return;
        }
        Close(Find("Effect_ThunderBg"));
        var clouds = Open("Effect_ThunderBg");
        // Lightning strikes in front of the clouds.
        clouds?.SetAsFirstSibling();
        WhacMoleFour.SetSGAnimation(clouds?.GetBelow<Skeleton>(), "Animation1", false, () => Close(clouds));
        Chain(holes, 1, 0.15, "Effect_ThunderItem", hole =>
        {
            SendMsg(new MsgMoleDeadData(MoleMessages.DropCoins, seat, hole, Thunder, 0, 0, false));
            CallBackFishSound?.Invoke(WhacSoundType.Thunder);
        }, () =>
        {
            Close(clouds);
            ButtonManager.Instance?.Pay(seat, gain);
        });
    }

    private void ShowBombEffect(Msg<int[], long, long, int> bomb)
    {
        var (holes, gain, seat) = (bomb.value1, bomb.value2, bomb.value4);
        Chain(holes, 0, 0.1, "Effect_BombItem", _ => CallBackFishSound?.Invoke(WhacSoundType.Bomb), () => ButtonManager.Instance?.Pay(seat, gain));
    }

    /// <summary>
    /// Removes the moles that are now in the given holes, one after the other, and calls <paramref name="done"/> after the last. If the server
    /// has sent another mole to a hole by then, that one stays.
    /// </summary>
    private void Chain(int[] holes, double wait, double interval, string effect, Action<int> struck, Action done)
    {
        var left = holes.Count(static hole => hole >= 0);
        if (left == 0) done();
        var caves = CaveManager.Instance!;
        for (var i = 0; i < holes.Length; i++)
        {
            var (hole, state) = (holes[i], caves.StateOf(holes[i]));
            if (hole >= 0) Later(wait + Math.Min(i * interval, 1), () => Strike(hole, state));
        }

        void Strike(int hole, int state)
        {
            if (caves.StateOf(hole) == state)
            {
                PlayDeadByID(hole);
                caves.RecycleSingleHamsterType1(hole);
            }
            struck(hole);
            Play(effect, caves.GetType1PosById(hole), "Animation1", () =>
            {
                if (--left == 0) done();
            });
        }
    }

    private void ShowDiceEffect(MsgDiceMoleEffect dice)
    {
        Mask(true);
        if (!dice.m_bNotify)
        {
            ShowDiceGod(dice);
            return;
        }
        var box = Open("Effect_DiceBox");
        for (var i = 0; i < 2; i++)
            box?.FindBelow($"dice{i + 1}")?.GetComponent<Image>()?.OverrideSprite = WhacMoleFour.Instance!.WhacMoleUI?.Get($"Dice{dice.m_Data[i]}");
        WhacMoleFour.SetSGAnimation(box?.GetBelow<Skeleton>(), "Animation1", false, () => Later(1, () =>
        {
            Close(box);
            ShowDiceGod(dice);
        }));
    }

    private void ShowDiceGod(MsgDiceMoleEffect dice)
    {
        var times = ButtonManager.GetDiceMulti(dice.m_Data);
        var banner = Open("Effect_DiceResult");
        banner?.GetBelow<Text>()?.Value = $"{dice.m_i64AttackScore}x{times}";
        WhacMoleFour.SetSGAnimation(banner?.GetBelow<Skeleton>(), "Animation1", false, () =>
        {
            Mask(false);
            Close(banner);
            ButtonManager.Instance?.Pay(dice.m_nChairId, dice.m_i64AttackScore * times);
        });
    }

    private void ShowBoxAward(CMD_PM_S_OpenBox box)
    {
        if (box.nResultID != 0)
        {
            GlobalTip.Instance?.ShowFlyTips(box.szDescribeString);
            return;
        }
        CaveManager.CountCatch(box.i64ResultScore);
        WhacMoleFour.Instance?.SetBoxCountByIndex(box.wGameLevel, 0);
        ButtonManager.Instance?.RefreshBoxCount(false);
        ButtonManager.Instance?.Expect(Self, box.CurUserScore);
        Mask(true);
        var banner = Open("Effect_BoxAward");
        foreach (var figure in banner?.GetAllBelow<Skeleton>() ?? [])
            WhacMoleFour.SetSGAnimation(figure, "Animation1", false, () => WhacMoleFour.SetSGAnimation(figure, "Animation2", true));
        Write("Content1/BoxCount", box.nCurrentBoxCount);
        Write("Content2/CoinCount", box.i64ResultScore);
        CallBackFishSound?.Invoke(WhacSoundType.BoxAward);
        Later(4, () =>
        {
            Mask(false);
            Close(banner);
            ButtonManager.Instance?.Pay(Self, box.i64ResultScore);
        });

        void Write(string path, long number)
        {
            if (banner?.Find(path)?.GetComponent<Text>() is not { } text) return;
            text.Value = number.ToString();
            text.Object.SizeDelta = new Vector2(text.PreferredWidth, 55);
        }
    }

    /// <summary>Shows the banner of a scene. The action, which sets up the scene, is called at the end of its animation.</summary>
    private void ShowCheckPointEffect(int scene, Action whenSeen)
    {
        var banner = Open("Effect_CheckPoint");
        WhacMoleFour.SetSGAnimation(banner?.GetBelow<Skeleton>(), PointSkeldaName[scene], false, () =>
        {
            whenSeen();
            // On the way to another table, it covers the old one until the new one is there.
            if (HallDataMgr.Instance.m_loginSetting.m_bStartGame != GameState.TabelChange) Close(banner);
        });
    }

    /// <summary>Shows the explosion of the boss and the treasure at the winner's seat. The next scene follows.</summary>
    private void PlayBossBomb(long gain, long _, int seat)
    {
        // The time to beat him is over. His clock would go on above all that follows.
        MoleMessages.StopCount.Send();
        CallBackFishSound?.Invoke(WhacSoundType.BossBomb);
        var blast = Open("Effect_BossBomb");
        WhacMoleFour.SetSGAnimation(blast?.GetBelow<Skeleton>(), "Animation1", false, () =>
        {
            Close(blast);
            CallBackFishSound?.Invoke(WhacSoundType.KillBoss);
            Mask(true);
            var banner = Open("Effect_Boss", seat == Self ? null : GetHolon($"BossEffectPosMove{seat}"));
            if (seat != Self)
            {
                banner?.LocalScale = new Vector3(0.2f, 0.2f, 1);
                banner?.AnchoredPosition = new Vector2(240, 0);
            }
            banner?.GetBelow<Text>()?.Value = gain.ToString();
            WhacMoleFour.SetSGAnimation(banner?.GetBelow<Skeleton>(), "Animation1");
            Later(5, () =>
            {
                ButtonManager.Instance?.Pay(seat, gain);
                if (banner != null)
                {
                    var to = seat == Self ? GetHolon("BossEffectPosMove3")!.LocalPosition : banner.LocalPosition with { X = 0 };
                    banner.TweenMove(to, 0.35);
                    banner.TweenScale(0, 0.35);
                }
                Later(0.35, () =>
                {
                    Mask(false);
                    Close(banner);
                    CaveManager.Instance?.SendSwitchScene();
                });
            });
        });
    }

    private void Later(double seconds, Action action) => Tween.After(seconds, action, realTime: true, this, id: _banners);
}
