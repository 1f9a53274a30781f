using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using System.Numerics;
using static Protocol.CMD_FishRedPacketServer;
using Define = Client.Tables.Fish3D.Define;

namespace Client.Fishing.Fish3D;

/// <summary>Manages the fish of the 3D room.</summary>
public sealed partial class FishManager : GameFishRedPackage.FishManager
{
    private const float Far = 2000;

    private static readonly HashSet<int> Alarming = [20, 21, 22, 51, .. Enumerable.Range(84, 10)];
    private static readonly HashSet<int> Announced = [34, 35, 36, 66, 69, 70];

    protected override void AddMessages()
    {
        base.AddMessages();
        On(RoomMessages.FreezeStarts, LockTimeStart);
        On(RoomMessages.FreezeEnds, m => IceEnd(m.chair_id));
        On(RoomMessages.CalledFish, ReceiveCallFish);
    }

    /// <summary>The fish in front at a point of the sea. Of two with the same depth, the one that came later.</summary>
    public GameFishRedPackage.FishItem? At(Vector2 point)
    {
        var touch = new OBBRect(point.X, point.Y, 1, 1, 0);
        GameFishRedPackage.FishItem? nearest = null;
        foreach (var fish in m_dicFishItem.Values)
        {
            if (fish.m_fFishData?.m_ObbRect.intersects(touch) != true) continue;
            if (nearest == null || fish.Object.LocalPosition.Z <= nearest.Object.LocalPosition.Z) nearest = fish;
        }
        return nearest;
    }

    protected override GameFishRedPackage.FishItem Prepare(SceneObject obj, FishItemData data) => obj.GetOrAddComponent<FishItem>();

    protected override float DepthOf(int kind) => kind == 89 ? 1800 : Far;

    protected override string NoConfig => "!!游戏配置失败，点击确定退出房间。";

    protected override void CreateFishes(CMD_S_FishTrace trace)
    {
        base.CreateFishes(trace);
        if (Config == null) return;
        if (trace.path_type_ == (int)PathType.PATH_TYPE_SPECIAL && m_dicFishItem.GetValueOrDefault(trace.fish_id) is FishItem fish) fish.IsSummoned = true;
        if (Alarming.Contains(trace.fish_kind)) EffectMananger.Show(EffectId.BossAlarmEffect, kind: trace.fish_kind);
        if (Announced.Contains(trace.fish_kind)) EffectMananger.Show(EffectId.BossComeTipEffect, kind: trace.fish_kind);
    }

    protected override bool IsBoss(int kind) => Alarming.Contains(kind);

    /// <summary>Plays the music of a boss that has become visible. The boss was announced earlier, when it was created.</summary>
    protected override void Announce(int kind)
    {
        if (IsBoss(kind)) Object.GetAbove<GameFishRedPackage.Fish>()?.PlayGameMusic();
    }

    /// <summary>Adds a fish that was called, four seconds after the item that calls it has left the seat.</summary>
    protected override void CallOne(CMD_S_UserPropertyStart r)
    {
        // The path is in coordinates of this sea and starts at the entrance, but curves start at their last point.
        var way = r.Path.Take(r.nPathCount).Reverse().Select(static p => new Vector3(p.x, p.y, 0)).ToList();
        if (way.Count < 2) return;
        var entrance = way[^1];
        if (Account.NeedFilp) entrance.Y = Define.Screen.Y - entrance.Y;
        var isCalled = r.wChairID != NoChair;
        if (isCalled)
        {
            var seat = Display(r.wChairID);
            SendMsg(new MsgPropertyData(RoomMessages.FlyItem, new Vector3(ToScreen(new Vector2(entrance.X, entrance.Y)), 0), seat, 30, 1, null));
            GlobalTip.Instance?.ShowUseCallFishTip(SeatManager.Instance?.m_listSeat[seat].m_SeatData.m_sPlayerName ?? "", r.nFishKind);
        }
        Tween.After(isCalled ? 4 : 0, () =>
        {
            var data = new FishItemData();
            data.initFishData(r.nFishID, r.nFishKind, Config?.fish_speed[r.nFishKind] ?? 0, 0);
            AddFish(data, [new BezierTool(way)], SeaRules.Current.LastSmallFish);
        }, realTime: true, this);
    }

    /// <summary>Freezes the sea until the server reports the end.</summary>
    private void LockTimeStart(CMD_S_LockTimeStart r) => IceStart(r.chair_id, 0);

    private void ReceiveCallFish(CMD_S_ReceiveCallFish r)
    {
        if (IsOwn(r.chair_id)) RoomMessages.OwnCallEnds.Send();
    }
}
