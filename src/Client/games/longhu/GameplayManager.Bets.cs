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

// Chips: picked, staked, and thrown onto the table when the server has confirmed them.
public sealed partial class GameplayManager
{
    private const int MostInARound = 50000;
    private const int None = -1;

    /// <summary>Chips land in a row above the middle of their pile: half its width, and its height.</summary>
    private static readonly Vector2 PileRow = new(36, 19.2f);

    private static readonly int[] Chips = [100, 500, 1000, 2000, 5000, 10000];

    /// <summary>The player's confirmed bets of the last round in which he bet, and of this one.</summary>
    private List<(byte Area, long Amount)> lastBetHistories = [];
    private List<(byte Area, long Amount)> currentBetHistories = [];

    private int selectedStake = None;

    /// <summary>All that was asked for with chips in this round, confirmed or not.</summary>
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

    /// <summary>The bets of the last round once more; the server says which of them it takes.</summary>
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
        // One of an odd amount keeps the picture that it has.
        if (Chips.Any(known => known == amount)) image.Sprite = Bundles.Sprite($"{Images}/chip{amount}");
        chip.SetParent(GetHolon("Empty_ChipTemp"), keepWorld: false);
        chip.LocalScale = new Vector3(100, 100, 1);
        chip.WorldPosition = from;
        (var to, image.Order) = PopEndPos(area);
        chip.TweenScale(new Vector3(80, 80, 1), 0.4);
        chip.TweenWorld(to, 0.4).OnComplete(() => chip.SetParent(pile, keepWorld: true));
    }

    /// <summary>Where the next chip of a pile lands, and its number in the drawing order.</summary>
    private (Vector3 To, int Order) PopEndPos(int area)
    {
        var pile = Pile(area)!;
        var aside = ((Host.Current.Random.NextSingle() * 2) - 1) * PileRow.X;
        return (pile.WorldPosition + new Vector3(aside, PileRow.Y, 0), 6000 + (pile.Children.Count % 1000));
    }

    /// <summary>Red packets that come in the middle of a round can be staked at once.</summary>
    private void OnDelivery(CMD_GC_UserDomePayResult delivery)
    {
        var packets = 100 * delivery.GoodsInfo.Where(static goods => goods.dwPropertyID == Goods.RedPacket.ID).Sum(static goods => goods.lPropertyCount);
        lPlayFreeSocreLast += packets;
        lPlayFreeSocre += packets;
        ShowBalance(lPlayFreeSocreAni + packets);
        UpdateStakeButton();
    }

    /// <summary>The round's bets are the ones to repeat, unless the player has made none.</summary>
    private void CloseBets()
    {
        if (currentBetHistories.Count > 0) (lastBetHistories, currentBetHistories) = (currentBetHistories, []);
        selectedStake = None;
        placeStake = 0;
        Show("FX_StakeButton_Select", false);
    }

    /// <summary>Chips that the player cannot pay turn grey, and tell why when they are pressed.</summary>
    private void UpdateStakeButton()
    {
        foreach (var chip in Chips) StakeButton(chip)?.GetComponent<Image>()?.Material = lPlayFreeSocre < chip ? Material.Grey : null;
    }

    private void EnableMultipleBet(bool on) => GetUIComponent<Button>("Button_MultipleBet")?.Interactable = on;

    /// <summary>The crowd throws its chips from here, and takes those that are won.</summary>
    private Vector3 Crowd => GetHolon("Crowd")!.WorldPosition;

    private SceneObject? StakeButton(long amount) => GetHolon($"Button_Stake{amount}");

    private SceneObject? Pile(int area) => GetHolon($"ChipPool_{area}");
}
