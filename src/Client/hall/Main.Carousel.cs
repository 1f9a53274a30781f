using System.Numerics;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Hall;

// Four kinds of rooms on a ring that the player turns. Only the one in front can be entered; a press brings the others there.
public sealed partial class Main
{
    private const float Radius = 310;
    private const float Quarter = 90;

    /// <summary>Difference in size and height between a room at the front of the ring and one at the back.</summary>
    private const float Shrinkage = 0.6f, Rise = 70;

    /// <summary>Names of the rooms' buttons, from the front on, counter-clockwise as seen from above.</summary>
    private static readonly string[] Ring = ["Button_Jinbichang", "Button_Hongbaochang", "Button_Minichang", "Button_Cashchang"];

    /// <summary>Rotation of the ring in degrees.</summary>
    private float _turn;

    public void OnClickRoomMenu()
    {
        SlideIn("Room_Type_Menu", from: Below);
        if (GetHolon("Empty_Menu") is not { } ring) return;
        var touched = EventTriggerListener.Get(ring);
        touched.onBeginDrag = _ =>
        {
            Tween.Kill(Ring);
            DealClick(false);
        };
        touched.onDrag = (_, movement) => Turn(_turn + (movement.X / 2));
        touched.onEndDrag = _ => Settle(MathF.Round(_turn / Quarter) * Quarter);
        foreach (var name in Ring)
            if (GetHolon(name) is { } room) EventTriggerListener.Get(room).onClick = BringToFront;
        Turn(0);
        // One full turn shows all rooms to the player.
        Tween.Value(0, 4 * Quarter, 2, Turn).Ease(Ease.InOutQuad).Id(Ring).Owner(this).OnComplete(() => DealClick(true));
    }

    public void OnClickCloseRoomMenu()
    {
        CallBackHallSound?.Invoke(HallSoundType.Close);
        SlideOut("Room_Type_Menu", to: Below);
    }

    public void OnClickHongbaochang() => Pick(GameServerKindID.FishRedPackage, GameRoomType.Fish2DRoom);

    public void OnClickCashchang() => Pick(GameServerKindID.FishCash, GameRoomType.Fish2DRoom);

    private void BringToFront(SceneObject room)
    {
        if (room.GetComponent<Button>()!.Interactable) return;
        CallBackHallSound?.Invoke(HallSoundType.Click);
        var angle = _turn + (Array.IndexOf(Ring, room.Name) * Quarter);
        Settle(_turn - MathF.IEEERemainder(angle, 4 * Quarter));
    }

    private void Settle(float turn)
    {
        Tween.Kill(Ring);
        Tween.Value(_turn, turn, 0.2, Turn).Id(Ring).Owner(this).OnComplete(() => DealClick(true));
    }

    private void Turn(float angle)
    {
        _turn = angle;
        var rooms = Ring.Select((name, i) => (Room: GetHolon(name), Angle: (angle + (i * Quarter)) * MathF.PI / 180)).OrderBy(room => MathF.Cos(room.Angle));
        foreach (var (room, at) in rooms)
        {
            if (room == null) continue;
            var depth = (1 - MathF.Cos(at)) / 2;
            room.AnchoredPosition = new Vector2(Radius * MathF.Sin(at), Rise * depth);
            room.LocalScale = new Vector3(new Vector2(1 - (Shrinkage * depth)), 1);
            room.SetAsLastSibling();
            var isFront = depth < 0.01f;
            room.GetComponent<Button>()!.Interactable = isFront;
            room.Find("Glow")!.Active = isFront;
        }
    }
}
