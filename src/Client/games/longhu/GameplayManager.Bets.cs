using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_LonghuServer;

namespace Client.Games.LongHu;

// Chips: choosing one, betting it, and showing it on the table after the server has confirmed the bet.
public sealed partial class GameplayManager
{
    private const int MostInARound = 50000;
    private const int None = -1;

    /// <summary>Size of the row in which chips land: half its width, and its height above the middle of the pile.</summary>
    private static readonly Vector2 PileRow = new(36, 19.2f);

    private static readonly int[] Chips = [100, 500, 1000, 2000, 5000, 10000];

    /// <summary>Confirmed bets of the player in the last round with bets. The next field is for this round.</summary>
    private List<(byte Area, long Amount)> lastBetHistories = [];
    private List<(byte Area, long Amount)> currentBetHistories = [];

    private int selectedStake = None;

    /// <summary>Sum of the bets in this round, confirmed or not. Repeated bets of the last round aren't included.</summary>
    private int placeStake;

    public void SelectStake(int value)
    {
        if (lPlayFreeSocre < value)
        {
            GlobalTip.Instance?.ShowFlyTips("红包不足");
            return;
        }
        if (placeStake > MostInARound)
        {
            GlobalTip.Instance?.ShowFlyTips("押注最高500");
            return;
        }
        selectedStake = value;
        Show("FX_StakeButton_Select", true);
        if (StakeButton(value) is { } button) GetHolon("FX_StakeButton_Select")?.WorldPosition = button.WorldPosition;
    }

    public void PlaceStake(int area)
    {
        if (selectedStake == None) GlobalTip.Instance?.ShowFlyTips("请先选择筹码");
        else if (lPlayFreeSocre < selectedStake) GlobalTip.Instance?.ShowFlyTips("红包不足");
        else if (selectedStake + placeStake > MostInARound) GlobalTip.Instance?.ShowFlyTips("押注最高500");
        else
        {
            EnableMultipleBet(false);
            placeStake += selectedStake;
            Ask((byte)area, selectedStake);
        }
    }

    /// <summary>Repeats the bets of the last round. The server decides which of them it accepts.</summary>
    public void MultipleBet()
    {
        EnableMultipleBet(false);
        var delay = 0.0;
        foreach (var (area, amount) in lastBetHistories.OrderBy(bet => bet.Amount).ThenBy(bet => bet.Area))
        {
            Tween.After(delay, () => Ask(area, amount), realTime: false, this);
            delay += 0.01;
        }
    }

    private void Ask(byte area, long amount) => CardRequests.Bet.Send(area, amount);

    private void OnPlaceBet(CMD_S_PlaceBet bet)
    {
        var area = bet.cbBetArea;
        SetAmount(area, tableAmounts[area] + bet.lBetScore);
        SoundManager.Play("longhucombat_sound/押注");
        var own = bet.wChairID == HallDataMgr.Instance.m_accountData.m_wChairID;
        ThrowChip(area, bet.lBetScore, (own ? StakeButton(bet.lBetScore)?.WorldPosition : null) ?? Crowd);
        if (!own) return;
        currentBetHistories.Add((area, bet.lBetScore));
        lPlayFreeSocre -= bet.lBetScore;
        ShowBalance(lPlayFreeSocre);
        UpdateStakeButton();
    }

    private void ThrowChip(int area, long amount, Vector3 from)
    {
        if (ObjectPool.GetSingleton().GetOut("Chip") is not { } chip || Pile(area) is not { } pile) return;
        var image = chip.GetComponent<SpriteRenderer>()!;
        // There are pictures for the usual amounts only. Other chips keep the picture they had.
        if (Chips.Any(known => known == amount)) image.Sprite = Bundles.Sprite($"{Images}/chip{amount}");
        chip.SetParent(GetHolon("Empty_ChipTemp"), keepWorld: false);
        chip.LocalScale = new Vector3(100, 100, 1);
        chip.WorldPosition = from;
        (var to, image.Order) = PopEndPos(area);
        chip.TweenScale(new Vector3(80, 80, 1), 0.4);
        chip.TweenWorld(to, 0.4).OnComplete(() => chip.SetParent(pile, keepWorld: true));
    }

    /// <summary>Position for the next chip of a pile, and its place in the drawing order.</summary>
    private (Vector3 To, int Order) PopEndPos(int area)
    {
        var pile = Pile(area)!;
        var aside = ((Host.Current.Random.NextSingle() * 2) - 1) * PileRow.X;
        return (pile.WorldPosition + new Vector3(aside, PileRow.Y, 0), 6000 + (pile.Children.Count % 1000));
    }

    /// <summary>Adds red packets that were bought during a round, so that the player can bet them immediately.</summary>
    private void OnDelivery(CMD_GC_UserDomePayResult delivery)
    {
        var packets = 100 * delivery.GoodsInfo.Where(static goods => goods.dwPropertyID == Goods.RedPacket.ID).Sum(static goods => goods.lPropertyCount);
        lPlayFreeSocreLast += packets;
        lPlayFreeSocre += packets;
        ShowBalance(lPlayFreeSocreAni + packets);
        UpdateStakeButton();
    }

    /// <summary>Keeps the bets of this round for repeating them, unless there were none.</summary>
    private void CloseBets()
    {
        if (currentBetHistories.Count > 0) (lastBetHistories, currentBetHistories) = (currentBetHistories, []);
        selectedStake = None;
        placeStake = 0;
        Show("FX_StakeButton_Select", false);
        EnableMultipleBet(false);
    }

    /// <summary>Greys out chips that the player can't afford. They still react to a press, and show the reason.</summary>
    private void UpdateStakeButton()
    {
        foreach (var chip in Chips) StakeButton(chip)?.GetComponent<Image>()?.Material = lPlayFreeSocre < chip ? Material.Grey : null;
    }

    private void EnableMultipleBet(bool on) => GetUIComponent<Button>("Button_MultipleBet")?.Interactable = on;

    /// <summary>Position from which the chips of other players come, and to which all chips fly at the end.</summary>
    private Vector3 Crowd => GetHolon("Crowd")!.WorldPosition;

    private SceneObject? StakeButton(long amount) => GetHolon($"Button_Stake{amount}");

    private SceneObject? Pile(int area) => GetHolon($"ChipPool_{area}");
}
