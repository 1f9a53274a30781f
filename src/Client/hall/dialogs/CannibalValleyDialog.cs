using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_Server_List;

namespace Client.Hall;

/// <summary>Lists the tables of the piranha rooms, so that the player can choose one.</summary>
public sealed class CannibalValleyDialog() : HallPanel("Empty_CV_Bg")
{
    private const ushort Any = 0xFFFF;
    private const byte Tables = 2;
    private const int Heads = 4;

    /// <summary>Share of occupied chairs from which a room is marked as full.</summary>
    private const float Crowded = 0.8f;

    /// <summary>Server of the room that the player has chosen. While the list loads again, it may be missing for a moment.</summary>
    private ushort _chosen;

    private static List<tagGamePrianhaScene> Rooms => HallDataMgr.Instance.m_PiranhaRoom;

    /// <summary>Enters the first table with a free chair in the first room. Does nothing while the rooms are loading.</summary>
    public void FastStart()
    {
        if (GlobalTip.Instance?.IsLoading(this) == true) return;
        if (Rooms is not [var room, ..])
        {
            GlobalTip.Instance?.ShowFlyTips("服务器未开启！");
            return;
        }
        var table = UsersOf(room).FindIndex(users => users < room.wChairCount);
        if (table >= 0) Enter(room, table);
        else GlobalTip.Instance?.ShowErrorTip("服务器人数已满，\n请稍后尝试。");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.ServersUpdated, ShowRooms);
        On(HallMessages.ServersKnown, () =>
        {
            EndWait();
            if (Rooms.Count == 0) GetHolon("Empty_CV_Tips")?.Active = true;
        });
    }

    protected override void OnFirstRun() =>
        AskForPage(static () => RoomRequests.FindServer.Send(Any, (ushort)HallDataMgr.Instance.m_accountData.m_dwServer, Tables));

    private void ShowRooms()
    {
        EndWait();
        // The selection mark is a child of its tab, and must not be removed with it.
        GetHolon("Empty_CV_ButtonMask")?.SetParent(Panel, keepWorld: false);
        FillRows("Empty_CV_Content1", "Empty_CV_ButtonItem", Rooms, (tab, room) =>
        {
            var users = UsersOf(room);
            var isCrowded = users.Sum(static count => count) >= Crowded * room.wChairCount * users.Count;
            Write(tab, "Empty_CV_btn_Text", room.szPiranhaName);
            tab.Find("Empty_CV_btn_status1")!.Active = users.Count > 0 && !isCrowded;
            tab.Find("Empty_CV_btn_status4")!.Active = users.Count > 0 && isCrowded;
            Bind(tab, () =>
            {
                _chosen = room.wServerID;
                Select(tab, room);
                GetHolon("Empty_CV_Content2")?.GetAbove<ScrollView>()?.ToTop();
            });
        });
        if (Rooms.Count == 0) return;
        var open = Math.Max(0, Rooms.FindIndex(room => room.wServerID == _chosen));
        Select(GetHolon("Empty_CV_Content1")!.Children[open], Rooms[open]);
    }

    private void Select(SceneObject tab, tagGamePrianhaScene room)
    {
        Write("Empty_CV_BtnMask_Text", room.szPiranhaName);
        if (GetHolon("Empty_CV_ButtonMask") is { } mask)
        {
            mask.Active = true;
            mask.SetParent(tab, keepWorld: false);
            mask.SiblingIndex = 1;
            mask.AnchoredPosition = default;
        }
        var users = UsersOf(room);
        GetHolon("Empty_CV_Tips")?.Active = users.Count == 0;
        FillRows("Empty_CV_Content2", "Empty_CV_Item", Enumerable.Range(0, (users.Count + 1) / 2), (row, number) =>
        {
            for (var side = 0; side < 2; side++) ShowTable(row.Find($"Empty_CV_item{side}")!, room, users, (2 * number) + side);
        });
    }

    private void ShowTable(SceneObject place, tagGamePrianhaScene room, List<ushort> users, int table)
    {
        place.Active = table < users.Count;
        if (!place.Active) return;
        var count = users[table];
        Write(place, "Empty_CV_TableNumber", $"{table + 1:00}");
        Write(place, "Empty_CV_people", $"{count}/{room.wChairCount}");
        var bar = place.Find("Empty_CV_Progressbar")!;
        bar.Active = count is > 0 and < Heads;
        bar.GetComponent<Image>()!.FillAmount = (float)count / Heads;
        place.Find("Empty_CV_Progressred")!.Active = count >= Heads;
        for (var head = 1; head <= Heads; head++) place.FindBelow($"Image{head}")!.Active = count >= head;
        Bind(place, () => Enter(room, table));
    }

    private void Enter(tagGamePrianhaScene room, int table)
    {
        if (OnClickExit()) RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish7, (ushort)table, room.wServerID));
    }

    /// <summary>Number of players at each table.</summary>
    private static List<ushort> UsersOf(tagGamePrianhaScene room) => [.. room.wTableUser.Take(room.wTableCount)];
}
