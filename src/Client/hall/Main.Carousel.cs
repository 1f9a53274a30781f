using System.Numerics;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Hall;

// Four kinds of rooms on a ring, which the player turns: what stands in front can be entered.
public sealed partial class Main
{
    private const float Radius = 310;
    private const float Quarter = 90;

    /// <summary>How much smaller a room looks at the back, and how much higher it stands.</summary>
    private const float Shrinks = 0.6f, Rises = 70;

    /// <summary>Against the clock, seen from above, from the front on.</summary>
    private static readonly string[] Ring = ["Button_Jinbichang", "Button_Hongbaochang", "Button_Minichang", "Button_Cashchang"];

    /// <summary>In degrees. The whole ring follows from it.</summary>
    private float _turn;

    public void OnClickRoomMenu()
    {
        RaisePage("Room_Type_Menu");
        if (GetHolon("Empty_Menu") is not { } ring) return;
        var touched = EventTriggerListener.Get(ring);
        touched.onBeginDrag = _ =>
        {
            Tween.Kill(Ring);
            DealClick(false);
        };
        touched.onDrag = (_, movement) => Turn(_turn + (movement.X / 2));
        touched.onEndDrag = _ => Settle();
        Turn(0);
        // Once round, so that all are seen.
        Tween.Value(0, 4 * Quarter, 2, Turn).Ease(Ease.InOutQuad).Id(Ring).Owner(this).OnComplete(() => DealClick(true));
    }

    public void OnClickCloseRoomMenu()
    {
        CallBackHallSound?.Invoke(HallSoundType.Close);
        LowerPage("Room_Type_Menu");
    }

    public void OnClickHongbaochang() => Pick(GameServerKindID.FishRedPackage, GameRoomType.Fish2DRoom);

    public void OnClickCashchang() => Pick(GameServerKindID.FishCash, GameRoomType.Fish2DRoom);

    private void Settle()
    {
        Tween.Kill(Ring);
        Tween.Value(_turn, MathF.Round(_turn / Quarter) * Quarter, 0.2, Turn).Id(Ring).Owner(this).OnComplete(() => DealClick(true));
    }

    private void Turn(float angle)
    {
        _turn = angle;
        var rooms = Ring.Select((name, i) => (Room: GetHolon(name), Angle: (angle + (i * Quarter)) * MathF.PI / 180)).OrderBy(room => MathF.Cos(room.Angle));
        foreach (var (room, at) in rooms)
        {
            if (room == null) continue;
            var depth = (1 - MathF.Cos(at)) / 2;
            room.AnchoredPosition = new Vector2(Radius * MathF.Sin(at), Rises * depth);
            room.LocalScale = new Vector3(new Vector2(1 - (Shrinks * depth)), 1);
            room.SetAsLastSibling();
            var isFront = depth < 0.01f;
            room.GetComponent<Button>()!.Interactable = isFront;
            room.Find("Glow")!.Active = isFront;
        }
    }
}
