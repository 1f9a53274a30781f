using Client.Hall;
using Protocol;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Client.Net;

/// <summary>An open request, with the views that wait for it and the packets of its answer.</summary>
internal sealed class Question(Record record)
{
    private const int Balance = 164;

    private readonly int[] _answer = Answers.To[record.GetType()];

    /// <summary>The request, with the player's ID and password.</summary>
    public Record Record { get; } = HallDataMgr.Instance.m_accountData.Signed(record);

    public PacketAttribute Packet { get; } = PacketAttribute.Of(record.GetType());

    /// <summary>The sub command of the packet that ends the answer.</summary>
    public int End => _answer[^1];

    public byte[] Bytes { get; } = record.ToBytes();

    /// <summary>Whether this is the request that the server always answers: for the purse, or for the list of friends.</summary>
    public bool IsProbe => record is CMD_GP_QueryUserGold or CMD_GC_GetListFriend;

    public List<Asker> Askers { get; } = [];

    /// <summary>The packets of the answer that have arrived so far.</summary>
    public List<Packet> Answer { get; } = [];

    public double AskedAt { get; set; }

    /// <summary>Time at which the request was sent; null while it waits for the connection.</summary>
    public double? SentAt { get; set; }

    /// <summary>Whether the waiting time is over, so that the request no longer blocks the player's input.</summary>
    public bool IsOverdue { get; set; }

    /// <summary>Whether the player has repeated the request after its waiting time. It is then sent again if the server has lost it.</summary>
    public bool IsRepeated { get; set; }

    /// <summary>Whether the request isn't sent yet, because an earlier answer could be taken for its own.</summary>
    public bool IsHeldBack { get; set; }

    /// <summary>Whether the player has to wait for the answer.</summary>
    public bool IsAwaited => Askers.Exists(static asker => !asker.IsAside);

    /// <summary>Whether a view that is still open waits for the answer.</summary>
    public bool HasView => Askers.Exists(static asker => asker.View.IsAlive);

    /// <summary>Whether the player has asked for a change, not only for something to look at.</summary>
    public bool IsChange => Askers.Exists(static asker => !asker.IsPage && !asker.IsAside) && (Packet.Main != 201 || UserServiceReplies.Instance.IsChange(End));

    /// <summary>Whether an open view, or the client itself, has asked for something to look at. Asking twice for it does no harm.</summary>
    public bool OnlyReads => IsProbe || (HasView && !IsChange);

    /// <summary>Whether the answer is complete.</summary>
    public bool IsOver { get; set; }

    public bool IsRefused { get; set; }

    public bool IsSame(Question other) => Packet == other.Packet && Bytes.AsSpan().SequenceEqual(other.Bytes);

    public bool IsAnsweredLike(Question other) => Packet.Main == other.Packet.Main && End == other.End;

    /// <summary>Whether a packet belongs to the answer or refuses the request.</summary>
    public bool IsMeant(Packet packet) =>
        SentAt != null && packet.MainCmd == (record is CMD_GC_GetListFriend ? 1 : Packet.Main)
        && (IsRefusal(packet) || (IsPart(packet) && !IsForAnother(packet)));

    /// <summary>Whether a packet refuses the request. Most refusals don't say which request they are for.</summary>
    public bool IsRefusal(Packet packet) => (packet.MainCmd, packet.SubCmd) switch
    {
        (201, 501) => true,
        (201, 502) => Packet.Sub is 420 or 422 or 424,
        // The bank, the functions of nobles and the search for players have refusals of their own.
        (201, 167) => Packet.Sub is 161 or 162 or 165,
        (201, 902) => Packet.Sub == 900,
        (3, 303) => Packet.Sub == 103,
        // Some servers refuse a request to join a guild with the answer for leaving one.
        (3, 328) => Packet.Sub == 101,
        _ => false,
    };

    /// <summary>Whether a packet completes the answer. Some changes may also be reported by the packet that tells everybody concerned.</summary>
    public bool IsLast(Packet packet) => packet.SubCmd == End || (record, packet.SubCmd) switch
    {
        (CMD_GC_DeleteFriend asked, 206) => packet.Read<CMD_GC_DeleteFriendNotify>().dwFriendUserID == asked.dwFriendUserID,
        (CMD_GC_QuitClub, 4) => true,
        _ => false,
    };

    /// <summary>
    /// Whether an answer names another page than the request. Pages of the same kind can be open at the same time, and answers may come when
    /// nobody waits for them any more. Where a page is refused, its name doesn't count.
    /// </summary>
    private bool IsForAnother(Packet packet) => packet.SubCmd == End && record switch
    {
        CMD_GP_LoadActivityUserInfo asked => packet.Read<CMD_GP_SendActivityUserInfo>().wActivityID != asked.wActivityID,
        CMD_GP_TopCatchFishScore asked => packet.Read<tagTopCatchInfo>().cbTopType != asked.cbTopType,
        CMD_GP_LoadFilledConfig asked => packet.Read<CMD_GP_FilledConfigResult>() is { IsRefusal: false } page && page.cbScene != asked.nScene,
        CMD_GP_QueryExchangeShop asked => packet.Read<CMD_GP_ExchangeList>() is { nResutlID: 0 } page && page.cbTabID != asked.cbTabID,
        CMD_GC_ClubProp asked => packet.Read<CMD_GC_FishClubPropInfo>().cbStatus != asked.cbStatus,
        CMD_GP_LoadGloryVip asked => packet.Read<CMD_GP_LoadGloryVipResult>() is { IsRefusal: false } page && page.cbTabIndex != asked.cbTabIndex,
        _ => false,
    };

    /// <summary>The text with which a packet refuses a page.</summary>
    public static string ReasonIn(Packet refusal) => (refusal.MainCmd, refusal.SubCmd) switch
    {
        (201, 501 or 502) => refusal.Read<CMD_GP_OperateFailure>().szDescribeString,
        (201, 902) => refusal.Read<CMD_GP_LoadFuntionFailure>().szDescribeString,
        (201, 483) => refusal.Read<CMD_GP_FilledConfigResult>().szDescribeString,
        _ => "",
    };

    /// <summary>Adds a view that waits for the answer. It replaces the same view's earlier request.</summary>
    public void Add(Asker asker)
    {
        Drop(one => one.View == asker.View);
        Askers.Add(asker);
        asker.BeginWait();
    }

    /// <summary>Removes views that no longer wait for the answer.</summary>
    public void Drop(Predicate<Asker> which)
    {
        foreach (var asker in Askers.FindAll(which)) asker.EndWait();
        Askers.RemoveAll(which);
    }

    public void EndWaits()
    {
        foreach (var asker in Askers) asker.EndWait();
    }

    /// <param name="refusal">The server's reason for the player; null if there was no answer at all, which the player is told.</param>
    public void Fail(string? refusal)
    {
        foreach (var asker in Askers.ToArray()) asker.Fail(refusal);
    }

    /// <summary>Whether a packet belongs to the answer. The bank's balance does only after the purse; alone, it answers the bank password.</summary>
    private bool IsPart(Packet packet) => (_answer.Contains(packet.SubCmd) || IsLast(packet)) && (record is not CMD_GP_QueryUserGold || packet.SubCmd != Balance || Answer.Count > 0);
}
