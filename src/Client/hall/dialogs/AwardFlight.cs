using System.Numerics;
using Client.Framework;
using Engine;
using Protocol;

namespace Client.Hall;

/// <summary>Coins, diamonds and red packets that fly from an award to their counter in the open dialog, or in the hall.</summary>
internal static class AwardFlight
{
    private const int Pieces = 9;

    /// <summary>
    /// Texts that count gold, diamonds and red packets, for each dialog and page that shows what the player owns, and last for the hall, which
    /// lies behind them. Dialogs may lack some.
    /// </summary>
    private static readonly string?[][] Purses =
    [
        ["Text_NewShop_Coin", "Text_NewShop_Diamond", "Text_NewShop_Award"],
        ["Text_NewExchange_Coin", null, "Text_NewExchange_Award"],
        ["Text_Coin_Num_Shop", null, "Text_Redpacket_Num_Shop"],
        ["Empty_PCE_CoinText", null, null],
        [null, null, "Empty_RT_AwardNumber"],
        [null, null, "Text_Redpacket_Num"],
        ["Text_RoomCoin", "Text_RoomDiamond", "Text_RoomAward"],
        ["Text_HallCoin", "Text_HallDiamond", "Text_HallAward"],
    ];

    /// <param name="layer">Parent of the flying pieces. It has to outlive the dialog from which they start.</param>
    public static void Start(SceneObject layer, SceneObject? from, int goods)
    {
        var (sprite, place) = goods switch
        {
            Goods.Gold.ID => ("coin", 0),
            Goods.Diamond.ID => ("diamond", 1),
            Goods.RedPacket.ID => ("redpacket", 2),
            _ => ("", 0),
        };
        var purse = Purses.Select(static texts => Array.ConvertAll(texts, Shown)).FirstOrDefault(static texts => Array.Exists(texts, static text => text != null));
        if (sprite == "" || from == null || purse?[place]?.Parent is not { } target) return;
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

    private static SceneObject? Shown(string? text) =>
        text != null && HallManagerMsg.Instance.GetHolon(text) is { ActiveInHierarchy: true } shown ? shown : null;
}
