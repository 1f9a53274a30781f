using System.Numerics;
using Client.Framework;
using Engine;
using Protocol;

namespace Client.Hall;

/// <summary>Coins, diamonds and red packets that fly from an award to their counter in the open dialog, or in the hall.</summary>
internal static class AwardFlight
{
    private const int Pieces = 9;

    /// <summary>Texts of the counters, those of dialogs before that of the hall, which lies behind them.</summary>
    private static readonly string[]
        Gold = ["Text_NewShop_Coin", "Text_NewExchange_Coin", "Text_Coin_Num_Shop", "Empty_PCE_CoinText", "Text_HallCoin"],
        Diamonds = ["Text_NewShop_Diamond", "Text_HallDiamond"],
        RedPackets = ["Text_NewShop_Award", "Text_NewExchange_Award", "Text_Redpacket_Num_Shop", "Empty_RT_AwardNumber", "Text_Redpacket_Num", "Text_HallAward"];

    /// <param name="layer">Parent of the flying pieces. It has to outlive the dialog from which they start.</param>
    public static void Start(SceneObject layer, SceneObject? from, int goods)
    {
        var (sprite, counters) = goods switch
        {
            Goods.Gold.ID => ("coin", Gold),
            Goods.Diamond.ID => ("diamond", Diamonds),
            Goods.RedPacket.ID => ("redpacket", RedPackets),
            _ => ("", []),
        };
        var counter = counters.Select(HallManagerMsg.Instance.GetHolon).FirstOrDefault(text => text is { ActiveInHierarchy: true });
        if (from == null || counter?.Parent is not { } target) return;
        var end = target.WorldPosition - new Vector3(target.Size.X * 0.42f, 0, 0);
        var random = Host.Current.Random;
        for (var i = 0; i < Pieces; i++)
        {
            var piece = new SceneObject("Piece_n", layer) { WorldPosition = from.WorldPosition };
            var image = piece.AddComponent<Image>();
            image.Sprite = Bundles.Sprite(sprite);
            image.CatchesTouches = false;
            image.SetNativeSize();
            var burst = piece.WorldPosition + new Vector3(random.Next(-110, 110), random.Next(-70, 90), 0);
            var last = i == Pieces - 1;
            new Sequence().Owner(piece)
                .Append(piece.TweenWorld(burst, 0.25).Ease(Ease.OutQuad))
                .Interval(0.04 * i)
                .Append(piece.TweenWorld(end, 0.45).Ease(Ease.InQuad))
                .OnComplete(() =>
                {
                    piece.Destroy();
                    if (last && target.IsAlive) target.TweenPunchScale(new Vector3(0.12f, 0.12f, 0), 0.3);
                });
        }
    }
}
