/*
 * Runs guilds from founding to dissolution. A guild is stored in its leader's record and has the
 * leader's user id as its own id; members point to it with GuildID, and GuildOf follows that
 * pointer. Applications go from ApplyForGuild straight to Join or wait in guild.Applicants until
 * Decide settles them, and Quit leads to Dissolve for the leader or Dismiss for others. Members
 * and GuildID have to change together. TellGuild finds its receivers through GuildID, so it must
 * run after that is set and before it is cleared.
 */
using Protocol;
using static Protocol.CMD_GC_USER;

namespace Server;

// Guilds: founding, joining, leading and leaving.
public sealed partial class ChatService
{
    private const long FoundingPrice = 100_000;
    private const int Emblems = 8;
    /// <summary>
    /// Decisions as they arrive in cbStatus of a CMD_GC_AuditMember. Accept and Reject concern
    /// applicants, Remove concerns members.
    /// </summary>
    private const int Accept = 1;
    private const int Reject = 2;
    private const int Remove = 4;
    private const byte Leader = 3;

    private void RegisterGuilds(Handlers handlers)
    {
        handlers.On<CMD_GC_ApplyForClub>(ApplyForGuild);
        handlers.On<CMD_GC_FisClubList>((_, request) =>
        {
            var search = request.szClubSearch.Trim();
            // Going through the accounts yields each guild once, as only its leader holds it. An
            // empty search matches every name; an id has to match in full.
            return new CMD_GC_FishClubListInfo
            {
                FishClubInfo = [.. server.Accounts.All().Select(p => p.Guild).OfType<Guild>()
                    .Where(g => g.Name.Contains(search, StringComparison.OrdinalIgnoreCase) || $"{g.ID}" == search)
                    .OrderByDescending(g => g.Members.Count).Take(100).Select(g => new tagFishClubInfo
                    {
                        dwUserID = g.ID, dwClubID = g.ID, cbClubOrder = 1, dwClubNumber = (uint)g.Members.Count, dwClubLimit = Guild.MostMembers,
                        cbAudit = g.Audit ? (byte)1 : (byte)0, cbMemOrderLimit = g.LowestVip, szClubName = g.Name, wClubImgIndex = g.Emblem,
                    })],
            };
        });
        handlers.On<CMD_GC_CreateFishClubID>(FoundOrChange);
        handlers.On<CMD_GC_QuitClub>(Quit);
        handlers.On<CMD_GC_GetMemberList>((player, request) => GuildOf(player) is { } guild ? PeopleOf(guild, request.cbStatus) : null);
        handlers.On<CMD_GC_AuditMember>(Audit);
    }

    /// <summary>
    /// Null also if the leader's account is missing or no longer holds a guild.
    /// </summary>
    private Guild? GuildOf(Player player) => player.GuildID == 0 ? null : server.Accounts.Find(player.GuildID)?.Guild;

    private void TellGuild(Player player, Record record)
    {
        foreach (var member in OthersOf(player)) Tell(member, record);
    }

    private void TellGuild(Player player, int sub)
    {
        foreach (var member in OthersOf(player)) Tell(member, sub);
    }

    /// <summary>All other members of the player's guild.</summary>
    private IEnumerable<Player> OthersOf(Player player) =>
        GuildOf(player) is { } guild ? guild.Members.Where(id => id != player.UserID).Select(server.Accounts.Find).OfType<Player>() : [];

    /// <summary>Sends a member the guild and its members. The leader also gets the applicants.</summary>
    private void Show(Guild guild, Player member)
    {
        Tell(member, InfoOf(guild));
        Tell(member, PeopleOf(guild, 1));
        // Status 0 selects the applicants, whom only the leader may decide on.
        if (guild.ID == member.UserID) Tell(member, PeopleOf(guild, 0));
        Tell(member, 326);
    }

    private static CMD_GC_UserClubInfo InfoOf(Guild guild) => new()
    {
        dwUserID = guild.ID, dwClubID = guild.ID, cbClubOrder = 1, dwClubNumber = (uint)guild.Members.Count, dwClubLimit = Guild.MostMembers,
        cbAudit = guild.Audit ? (byte)1 : (byte)0, cbMemOrderLimit = guild.LowestVip, wClubImgIndex = guild.Emblem, szClubName = guild.Name,
        szClubNote = guild.Note,
    };

    /// <summary>
    /// Status 0 lists applicants, any other value members. Ids without an account are left out.
    /// </summary>
    private CMD_GC_ClubMemberInfo PeopleOf(Guild guild, byte status) => new()
    {
        MemberInfo = [.. (status == 0 ? guild.Applicants : guild.Members).Select(server.Accounts.Find).OfType<Player>()
            .Select(p => PersonOf(guild, p, status))],
    };

    /// <summary>
    /// The right follows from the position in Members: 3 for the leader, 2 for index 1, and 1 for
    /// the others. In [leader, A, B], A has 2; when A leaves, B moves up and gets it. Applicants
    /// aren't in the list, so IndexOf gives -1 and they get 1.
    /// </summary>
    private tagClubMemberInfo PersonOf(Guild guild, Player player, byte status) => new()
    {
        dwUserID = player.UserID, dwGameID = player.GameID, szNickName = player.NickName, dwFaceID = player.Face, cbGender = player.Gender,
        wMemberOrder = (ushort)VipLevel.Of(player), wGrowLevel = (ushort)player.Level, dwClubID = guild.ID,
        cbUserRight = guild.ID == player.UserID ? Leader : (byte)(guild.Members.IndexOf(player.UserID) == 1 ? 2 : 1),
        cbStatus = status, LastLogonDate = player.LastSeen, cbMainStatus = IsHere(player) ? (byte)1 : (byte)0,
    };

    /// <summary>
    /// Build this before a member is removed from the list, because PersonOf reads the right from
    /// the position there.
    /// </summary>
    private CMD_GC_ClubMemberNotify Change(Guild guild, Player player, byte status, bool gone = false) =>
        new() { tagClubMemberInfo = PersonOf(guild, player, status), cbAddOrDelete = gone ? (byte)0 : (byte)1 };

    private void ApplyForGuild(Connection from, Player player, CMD_GC_ApplyForClub request)
    {
        var guild = server.Accounts.Find(request.dwClubID)?.Guild;
        var refusal = guild == null ? "该渔会已解散！" : Refusal(guild, player);
        // The refusal was worked out before this, and must not be asked for again afterwards:
        // having joined, the player would be refused as a member of a guild.
        if (refusal == "" && !guild!.Audit) Join(guild, player);
        from.Send(new CMD_GC_ClubEcho
        {
            lErrorCode = refusal == "" ? 0 : 1, szDescribeString = refusal != "" ? refusal : guild!.Audit ? "申请已提交，请等待会长审核！" : "加入渔会成功！",
        });
        // From here on, the guild is one whose leader examines applications.
        if (refusal != "" || !guild!.Audit) return;
        guild.Applicants.Add(player.UserID);
        var leader = server.Accounts.Find(guild.ID)!;
        Tell(leader, Change(guild, player, 0));
        // Goes through Decide like a real leader's answer, so the conditions are tested again
        // after the 4 seconds.
        if (Neighbour.Find(guild.ID) != null) server.After(4, () => Decide(guild, player, Accept));
    }

    /// <summary>Why a player can't apply to a guild; empty if he can.</summary>
    private static string Refusal(Guild guild, Player player) =>
        player.GuildID != 0 ? "您已经加入渔会了！"
        : guild.Members.Count >= Guild.MostMembers ? "该渔会人数已满！"
        : VipLevel.Of(player) < guild.LowestVip ? $"贵族{guild.LowestVip}才能加入该渔会！"
        : guild.Applicants.Contains(player.UserID) ? "您已申请过，请等待会长审核！" : "";

    private void Join(Guild guild, Player player)
    {
        // Appending keeps the leader at index 0 and the others in the order of joining, on which
        // PersonOf relies.
        guild.Members.Add(player.UserID);
        // Has to be set before TellGuild, which looks for the other members through it.
        player.GuildID = guild.ID;
        TellGuild(player, Change(guild, player, 1));
        TellGuild(player, InfoOf(guild));
        Show(guild, player);

        // A neighbour who joins puts torpedoes into the guild's bag.
        if (Neighbour.Find(player.UserID) != null) server.After(5, () =>
        {
            // The neighbour may have been removed within the 5 seconds.
            if (guild.Members.Contains(player.UserID)) Put(guild, player, 100, 2);
        });
    }

    /// <summary>Founds a guild, or changes the player's own.</summary>
    private void FoundOrChange(Connection from, Player player, CMD_GC_CreateFishClubID request)
    {
        var name = request.szClubName.Trim();
        // Id 0 asks for a new guild; any other id has to be that of the player's own.
        var founds = request.dwClubID == 0;
        // The player's own guild is left out of the comparison of names, so that a change can keep
        // the name.
        var refusal = name == "" ? "请输入渔会名称！"
            : server.Accounts.All().Any(p => p != player && p.Guild?.Name == name) ? "该渔会名称已被使用！"
            : founds && player.GuildID != 0 ? "您已经加入渔会了！"
            : founds && player.Gold < FoundingPrice ? $"创建渔会需要{FoundingPrice / 10_000}万金币！"
            : !founds && (player.Guild == null || player.Guild.ID != request.dwClubID) ? "只有会长可以修改！" : "";
        from.Send(new CMD_GC_FishClubID_Result
        {
            lResultCode = refusal == "" ? 0 : 1, szDescribeString = refusal != "" ? refusal : founds ? "创建渔会成功！" : "修改成功！",
        });
        if (refusal != "") return;
        if (founds)
        {
            player.Gold -= FoundingPrice;
            player.GuildID = player.UserID;
            // The founder is the first member, which gives index 0 to the leader.
            player.Guild = new Guild { ID = player.UserID, Members = [player.UserID] };
        }
        var guild = player.Guild!;
        guild.Name = name;
        guild.Note = request.szClubNote;
        // Wraps the index into 0 to 7: 9 becomes 1.
        guild.Emblem = (ushort)(request.wClubImgIndex % Emblems);
        guild.Audit = request.cbClubAudit == 1;
        guild.LowestVip = request.cbMemOrderLimit;
        if (founds) Show(guild, player);
        else Tell(player, InfoOf(guild));
        // Reaches somebody only after a change, as a new guild has no other members yet.
        TellGuild(player, InfoOf(guild));
        if (founds) server.After(8, () => AskToJoin(guild));
    }

    /// <summary>A neighbour without a guild applies to a new one.</summary>
    private void AskToJoin(Guild guild)
    {
        var free = Neighbour.All.Select(n => server.Accounts.Find(n.ID)!).FirstOrDefault(p => p.GuildID == 0 && VipLevel.Of(p) >= guild.LowestVip);
        // Compares the object, not the id: if the leader has dissolved the guild and founded
        // another within the 8 seconds, the new one has the same id but isn't the one meant here.
        if (free == null || guild.Applicants.Contains(free.UserID) || server.Accounts.Find(guild.ID)?.Guild != guild) return;
        if (!guild.Audit)
        {
            Join(guild, free);
            return;
        }
        guild.Applicants.Add(free.UserID);
        Tell(server.Accounts.Find(guild.ID), Change(guild, free, 0));
    }

    private void Quit(Connection from, Player player, CMD_GC_QuitClub _)
    {
        if (GuildOf(player) is not { } guild)
        {
            from.Send(3, 328, new CMD_GC_ClubEcho { lErrorCode = 3, szDescribeString = "您还没有加入渔会！" });
            return;
        }
        // A guild can't outlast its leader's membership, because it is stored in the leader's
        // record.
        if (guild.ID == player.UserID) Dissolve(guild, player);
        else Dismiss(guild, player);
        // The local variable still holds the guild, so its id can be compared even though the
        // player's link to it is gone.
        from.Send(3, 328, new CMD_GC_ClubEcho { szDescribeString = guild.ID == player.UserID ? "渔会已解散！" : "您已退出渔会！" });
    }

    /// <summary>Dissolves a guild. The torpedoes in its bag go back by letter to the members who gave them.</summary>
    private void Dissolve(Guild guild, Player leader)
    {
        // Comes first, since the members can't be found any more once the leader's GuildID and
        // Guild are cleared.
        TellGuild(leader, 4);
        foreach (var deposit in guild.Deposits.Where(d => d.Taker == 0))
            if (server.Accounts.Find(deposit.Giver) is { } giver)
                Send(giver, new Letter
                {
                    Title = "渔会已解散",
                    Text = $"「{guild.Name}」已解散，您存入的鱼雷在附件中。",
                    Gifts = [new(Item.Find(deposit.Item)!.Goods, deposit.Count)],
                });
        // Members must not keep the id: if the leader founds another guild, it gets the same one,
        // and they would point to a guild that they never joined.
        foreach (var member in guild.Members.Select(server.Accounts.Find).OfType<Player>()) member.GuildID = 0;
        leader.Guild = null;
    }

    private void Dismiss(Guild guild, Player player)
    {
        // TellGuild leaves out the player who goes, so Decide tells that player separately.
        TellGuild(player, Change(guild, player, 1, gone: true));
        guild.Members.Remove(player.UserID);
        // Sent after the removal, so that the number of members is right: with 5 before, the
        // others now see 4.
        TellGuild(player, InfoOf(guild));
        // Cleared last, because both calls of TellGuild above depend on it.
        player.GuildID = 0;
    }

    private void Audit(Connection from, Player player, CMD_GC_AuditMember request)
    {
        // Leaders can't decide on themselves; they leave through Quit, which dissolves the guild.
        var answer = player.Guild is { } guild && server.Accounts.Find(request.dwApplicantUserID) is { } person && person != player
            ? Decide(guild, person, request.cbStatus) : "只有会长可以管理成员！";
        from.Send(3, 329, new CMD_GC_ClubEcho { szDescribeString = answer });
    }

    /// <returns>The message for the leader.</returns>
    private string Decide(Guild guild, Player person, byte decision)
    {
        if (decision == Remove)
        {
            if (!guild.Members.Contains(person.UserID)) return "该玩家不在渔会中！";
            Tell(person, Change(guild, person, 1, gone: true));
            Dismiss(guild, person);
            return "已移出渔会！";
        }
        // Any decision but Remove uses up the application, even one that fails below, after which
        // the person has to apply again.
        if (!guild.Applicants.Remove(person.UserID)) return "该申请已失效！";
        if (decision == Reject)
        {
            Tell(person, new CMD_GC_ClubEcho { lErrorCode = 1, szDescribeString = $"「{guild.Name}」拒绝了您的申请！" });
            return "已拒绝申请！";
        }
        // Tested again because time has passed since the application: the person may have joined
        // another guild, or the last place may be taken.
        if (decision != Accept || person.GuildID != 0 || guild.Members.Count >= Guild.MostMembers) return "该玩家无法加入渔会！";
        Join(guild, person);
        Tell(person, new CMD_GC_ClubEcho { szDescribeString = $"您已加入「{guild.Name}」！" });
        return "已同意加入！";
    }
}
