/*
 * Turns a typed command line into an action on the running server and answers with a line or more
 * of text. Execute splits the line, takes the Gate lock, tries the name as a fault first and then
 * matches name and word count in one switch. Most cases go through To, which finds a player, or
 * AtTables, which finds the occupied tables of one kind of game. Whatever fits no case ends in
 * Correct, which looks up the usage in Help. Mistyped input is therefore answered with text.
 */
using Protocol;
using static Protocol.CMD_CM_SYSTEM;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_GR_USER;

namespace Server;

public sealed partial class PracticeServer
{
    /// <summary>
    /// The names are matched exactly, including case. "normal" maps to Fault.None, so ending a
    /// fault takes the same path as starting one. BadSize and Late also need a number.
    /// </summary>
    private static readonly Dictionary<string, Fault> FaultNames = new()
    {
        ["normal"] = Fault.None,
        ["refuse"] = Fault.Refuse,
        ["silent"] = Fault.Silent,
        ["frozen"] = Fault.Frozen,
        ["late"] = Fault.Late,
        ["mixed"] = Fault.Mixed,
        ["close-after-reply"] = Fault.CloseAfterReply,
        ["trickle"] = Fault.Trickle,
        ["burst"] = Fault.Burst,
        ["bad-check"] = Fault.BadCheck,
        ["bad-size"] = Fault.BadSize,
        ["half"] = Fault.Half,
    };

    /// <summary>
    /// Correct searches this text, so its layout matters: a command's name starts its line with no
    /// blank before it, and lines that continue an entry start with a blank. A command missing here
    /// would be reported as unknown when its arguments are wrong.
    /// </summary>
    public const string Help = """
        say TEXT               shows a scrolling message to all players
        send RECORD FIELD=VALUE ...
                               sends a packet that the server never sends by itself to one player; texts with blanks
                               need quotes, and parts of a record are named as in Goods[1].lPropertyCount=3
        echo TYPE              announces a made-up catch, win or award of this type to all players
        give USER GOODS COUNT  delivers a purchase: 1 gold, 2 diamonds, 3 red packets, 4 and above items;
                               more goods and counts may follow
        purse USER             shows what the player owns
        pay                    pays all open orders
        migrate USER CODE      sets the code of 36 characters that moves everything the player has to another account
        cards USER             adds a game of room cards to the player's record
        vip USER LEVEL         raises the player to this VIP level
        glory USER POINTS      adds points to spend in the hall of glory
        invite USER            counts another friend whom the player has invited
        visit USER             a neighbour asks the player for friendship
        line USER TEXT         a neighbour who is a friend writes this to the player
        letter USER            sends the player a letter with a gift; a text may follow
        kick USER              closes the player's connections
        elsewhere USER         the account logs on in another place
        room LEVEL STATE       shows a room in the lists as "full", "gone" or "open"; "shut" refuses every logon
        fish KIND              a fish of this kind comes to every table with players
        boss KIND              a boss, 34 to 39, comes to the middle of every boss scene for a while
        tide KIND              a tide, 0 to 3, comes to every table with players
        catch KIND CHAIR       the player in this chair catches a fish of this kind; without a chair, the first player
        wear TYPE VALUE        gives the first player a special cannon (1), a wing (2) or a VIP cannon (3)
        mole KIND              a mole of this kind comes to every table, and a player's next strike beats it;
                               14 calls the boss
        deal DRAGON TIGER      sets the cards of the next round of dragon-and-tiger: rank, plus 16 for each suit
        days N                 advances the calendar by this many days
        stay USER MINUTES      adds to the player's online time
        tank USER GOLD         adds gold to the player's tank
        quiz                   asks all players a question; another text for it may follow
        beat                   asks all clients for a sign of life
        newer                  tells all clients that there is a newer version of the game
        greet                  players see notices and their welcome gifts at the next logon
        certify                players have to prove their age, also those at a table
        horn A$WHO$WHAT$GOODS  announces somebody's win at all tables: goods are 0 gold, 2 red packets or a torpedo's number
        reward                 the first player's next reward for staying is due
        level                  the first player reaches the next level
        search                 the first player can search for a treasure
        draw                   the first player has shot enough for a cash red packet
        energy                 fills the first player's stars or boxes (3D levels), or earns a red packet
        free USER SECONDS      gives the player free automatic fire, from the next table on
        pig                    the next catch of a player breaks the golden pig open (3D levels)
        beside GAME            changes the collecting game of all tables: 1 flowers, 2 boxes, 3 luck gems, 4 dice,
                               6 gods of the sea; the first player gets a large collection
        update FOLDER NAME...  clients that start have to download these bundles of the folder, or all without names
        spoil                  damages the next bundle that is downloaded
        refuse                 refuses all connections
        silent                 accepts connections, but never answers
        frozen                 sends nothing at all, like a machine that hangs
        late SECONDS           delays all answers
        mixed                  delays each answer by up to half a second, so that they come in any order
        close-after-reply      closes the connection after each packet
        trickle                sends one byte at a time
        burst                  sends three packets in one write
        bad-check              sends wrong checksums
        bad-size N             sends N as the size of every packet
        half                   sends half a packet and closes the connection
        normal                 ends the fault
                               with "rooms" at the end, "kick" and the faults apply only to rooms
        help                   shows this list
        quit                   ends the server, if it runs on its own
        """;

    /// <summary>Runs a console command and returns its output.</summary>
    public string Execute(string line)
    {
        // Blanks in a row count as one here. Commands whose text must keep its blanks, such as
        // "say" and "horn", cut it from the line instead.
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string command = words.ElementAtOrDefault(0) ?? "";
        IEnumerable<Door> doors = Doors;
        // The last word "rooms" is removed before words are counted: "kick anna rooms" becomes a
        // "kick" of two words with only the doors of rooms. The pattern needs a word before it, so
        // "rooms" alone stays a command name.
        if (words is [_, .., "rooms"]) (words, doors) = (words[..^1], Rooms.Select(r => r.Door));
        // The lock is held until the answer is complete, so the helpers below run inside it and
        // don't lock again themselves.
        lock (Gate)
        {
            if (FaultNames.TryGetValue(command, out var fault))
            {
                uint number = 0;
                // A missing or negative number leads to the usage text before any door has
                // changed. For "late 3" the number is 3; for other faults it stays 0 and further
                // words are ignored.
                if (fault is Fault.BadSize or Fault.Late && !uint.TryParse(words.ElementAtOrDefault(1), out number)) return Correct(command);
                foreach (var door in doors) door.Misbehave(fault, number);
                return command;
            }
            // A case applies only if word count and guard both fit; otherwise the last case shows
            // the usage. "give anna 1 500 2 10" has six words, an even number, so the goods form
            // whole pairs, while "give anna 1" has three and is refused. Numbers for "glory",
            // "stay" and "tank" may be negative and then subtract. "greet" sets its option inside
            // the string, so its answer is "True".
            return (command, words.Length) switch
            {
                ("say", > 1) => Say(line.TrimStart()[4..].Trim()),
                ("send", > 1) => SendRecord(line.Trim()[5..].Trim()),
                ("echo", 2) when byte.TryParse(words[1], out byte type) => Echo(type),
                ("give", > 3) when words.Length % 2 == 0 && words[2..].All(w => int.TryParse(w, out _)) => Give(words[1],
                    Array.ConvertAll(words[2..], int.Parse)),
                ("purse", 2) => Accounts.FindByAnyName(words[1]) is { } owner ? PurseOf(owner) : "there is no such player",
                ("pay", 1) => $"{Till.PayAll()} orders paid",
                ("migrate", 3) => Migrate(words[1], words[2]),
                ("cards", 2) => PlayCards(words[1]),
                ("vip", 3) when int.TryParse(words[2], out int level) && VipLevel.PriceOf(level) is { } price => To(words[1], player => Raise(player, price)),
                ("glory", 3) when int.TryParse(words[2], out int points) => To(words[1], player => player.Glory.Score += points),
                ("visit", 2) => To(words[1], player => Chat.Visit(player)),
                ("invite", 2) => To(words[1], player => player.Invited++),
                ("line", > 2) => To(words[1], player => Chat.Write(player, string.Join(' ', words[2..]))),
                ("letter", > 1) => To(words[1], player => Chat.Send(player, new Letter
                {
                    Title = "海上漂来的瓶子", Text = words.Length > 2 ? string.Join(' ', words[2..]) : "瓶子里有一张字条：捡到它的人，今天好运！", Gifts = [new(Goods.Gold.ID, 8_888)],
                })),
                ("elsewhere", 2) => To(words[1], Chat.LogOff),
                ("kick", 2) => Kick(words[1], doors),
                ("room", 3) when ushort.TryParse(words[1], out ushort level) && words[2] is "full" or "gone" or "open" or "shut" => List(level, words[2]),
                ("fish", 2) when int.TryParse(words[1], out int kind) => AtTables<FishingTable>(table => table.Bring(kind)),
                ("boss", 2) when int.TryParse(words[1], out int kind) && kind is >= 34 and <= 39 => AtTables<FishingTable>(table => table.Visit(kind)),
                ("mole", 2) when int.TryParse(words[1], out int kind)
                    && kind is > 0 and <= MoleKind.Boss => AtTables<WhacMoleTable>(table => table.Bring(kind)),
                ("tide", 2) when int.TryParse(words[1], out int kind) => AtTables<FishingTable>(table => table.CallTide(kind)),
                ("catch", 2) when int.TryParse(words[1], out int kind) => AtTables<FishingTable>(table => table.Catch(table.FirstChair, kind)),
                ("catch", 3) when int.TryParse(words[1], out int kind)
                    && words[2] is ['0' or '1' or '2' or '3'] => AtTables<FishingTable>(table => table.Catch((ushort)(words[2][0] - '0'), kind)),
                ("wear", 3) when byte.TryParse(words[1], out byte type)
                    && long.TryParse(words[2], out long value) => AtTables<FishingTable>(table => table.Wear(type, value)),
                ("deal", 3) when int.TryParse(words[1], out int dragon) && int.TryParse(words[2], out int tiger) && CMD_LonghuServer.IsCard(dragon) && CMD_LonghuServer.IsCard(tiger) =>
                    AtTables<LonghuTable>(table => table.Order((byte)dragon, (byte)tiger)),
                ("days", 2) when int.TryParse(words[1], out int days) && days is > 0 and < 1000 => PassDays(days),
                ("stay", 3) when int.TryParse(words[2], out int minutes) => To(words[1], player => player.Diary.Note(Deed.Time, minutes * 60)),
                ("tank", 3) when int.TryParse(words[2], out int saved) => To(words[1], player => player.Diary.Tank += saved),
                ("quiz", _) => AskQuiz(string.Join(' ', words[1..])),
                ("beat", 1) => $"{Beat(doors)} clients asked",
                ("newer", 1) => Newer(),
                ("greet", 1) => $"{Options.Greets = true}",
                ("certify", 1) => Certify(),
                ("horn", > 1) => Horn(line.TrimStart()[5..].Trim()),
                ("reward", 1) => AtTables<FishingTable>(table => table.HurryReward()),
                ("search", 1) => AtTables<FishingTable>(table => table.OpenSearch()),
                ("free", 3) when int.TryParse(words[2], out int seconds) => To(words[1], player => player.FreeFire = seconds),
                ("energy", 1) => AtTables<FishingTable>(table => table.FillEnergy()),
                ("pig", 1) => AtTables<FishingTable>(table => table.RipenPig()),
                ("draw", 1) => AtTables<FishingTable>(table => table.EarnDraw()),
                ("beside", 2) when byte.TryParse(words[1], out byte game) => AtTables<FishingTable>(table => table.PlayBeside(game)),
                ("level", 1) => AtTables<FishingTable>(table => table.RaiseLevel()),
                ("update", > 1) => OfferUpdate(words[1..]),
                ("spoil", 1) => Spoil(),
                ("help", _) => Help,
                ("", _) => "",
                _ => Correct(command),
            };
        }
    }

    /// <summary>Describes how to use a command that was entered incorrectly.</summary>
    private static string Correct(string command)
    {
        var lines = Help.Split('\n');
        // Only the first word of a help line is compared. Continuation lines begin with a blank,
        // so their first word is empty and can't match a command.
        var first = Array.FindIndex(lines, line => line.Split(' ')[0] == command);
        if (first < 0) return $"there is no command \"{command}\"; \"help\" lists all commands";
        // An entry ends at the next line that doesn't start with a blank. For "give" this adds the
        // one line about further goods and counts.
        var more = lines.Skip(first + 1).TakeWhile(static line => line.StartsWith(' '));
        return string.Join('\n', [$"usage of \"{command}\":", lines[first], .. more]);
    }

    /// <summary>The folder's name can contain spaces: it is the longest beginning that exists.</summary>
    private string OfferUpdate(string[] words)
    {
        // All beginnings are tried, because a short one may not exist while a longer one does.
        // With the words "my", "art", "a.bin" and a folder "my art", the length is 2 and "a.bin"
        // is left as a name. 0 means that no beginning is a folder.
        var length = Enumerable.Range(1, words.Length).LastOrDefault(count => Directory.Exists(string.Join(' ', words[..count])));
        if (length == 0) return $"there is no folder \"{words[0]}\"";
        var (folder, names) = (string.Join(' ', words[..length]), words[length..]);
        // All names are checked before Web.Offer is called, so one missing bundle means that
        // nothing is offered.
        var missing = names.Where(name => !File.Exists(Path.Combine(folder, name))).ToArray();
        return missing.Length > 0 ? $"\"{folder}\" has no {string.Join(", ", missing)}" : $"{Web.Offer(folder, names)} bundles";
    }

    /// <summary>
    /// Tables without players and tables of other games are skipped. The count tells how many
    /// tables the action ran on, not whether it had an effect; "0 tables" is a normal answer.
    /// </summary>
    private string AtTables<T>(Action<T> action)
        where T : TableGame
    {
        // The list is complete before the first action runs, so an action that changes who sits
        // where can't change which tables are reached.
        var tables = Rooms.SelectMany(r => r.Tables).Where(t => t.Players.Any()).Select(t => t.Game).OfType<T>().ToList();
        tables.ForEach(action);
        return $"{tables.Count} tables";
    }

    /// <summary>
    /// Items come in the order of their ids, as the bag is sorted, and those with a count of 0 are
    /// left out: 5 with 2 pieces and 7 with none gives "bag 5:2".
    /// </summary>
    private static string PurseOf(Player player) =>
        $"gold {player.Gold} bank {player.Bank} diamonds {player.Diamonds} packets {player.RedPackets:0.##} bag {string.Join(' ', player.Bag.Where(item => item.Value > 0).Select(item => $"{item.Key}:{item.Value}"))}";

    /// <summary>
    /// The option stays on for later, while the loop reaches those who are already seated.
    /// </summary>
    private string Certify()
    {
        Options.DemandsNames = true;
        foreach (var seat in Seated) Room.DemandName(seat);
        return "certify";
    }

    /// <summary>
    /// The text is passed on as typed, with its $ signs; its parts aren't checked here.
    /// </summary>
    private string Horn(string text)
    {
        foreach (var seat in Seated) seat.Send(new CMD_GR_S_SendTrumpet { szSendNickName = "阿海", szTrumpetContent = text });
        return $"{Seated.Count()} players told";
    }

    /// <summary>
    /// Evaluated anew at each use, so a count taken after a loop walks through all tables again.
    /// </summary>
    private IEnumerable<Seat> Seated => Rooms.SelectMany(r => r.Tables).SelectMany(t => t.Players);

    /// <summary>
    /// Connections on which no player has logged on are asked and counted, too. After "beat rooms"
    /// the doors are only those of rooms.
    /// </summary>
    private static int Beat(IEnumerable<Door> doors)
    {
        var connections = doors.SelectMany(door => door.Connections).ToList();
        foreach (var connection in connections) connection.Send(0, 1);
        return connections.Count;
    }

    /// <summary>
    /// Only the announced version is higher: 1.0 would be announced as 1.1. The option itself
    /// doesn't change, so repeating the command announces the same version again.
    /// </summary>
    private string Newer()
    {
        Broadcast(new CMD_GC_GameUpdateNotify { fAppVer = Options.AppVersion + 0.1f, fResVer = Options.ResVersion });
        return "newer";
    }

    private string Spoil()
    {
        Web.SpoilNext();
        return "spoil";
    }

    private string Say(string text)
    {
        foreach (var connection in Lines) connection.Send(3, 401, new CMD_CM_SystemMessage { wType = 1, szString = text });
        return $"{Lines.Count()} players told";
    }

    private string SendRecord(string text)
    {
        // Errors that wrong names or values can cause, such as a number too large for its field,
        // become the command's answer. Other exceptions pass through to the caller of Execute.
        try
        {
            return SendToFirst(RecordMaker.Make(text)) is { } player ? $"sent to {player.NickName}" : "no player is connected";
        }
        catch (Exception error) when (error is ArgumentException or FormatException or OverflowException or InvalidCastException)
        {
            return error.Message;
        }
    }

    /// <summary>Sends a record over a connection that normally carries it. Returns the player who gets it, if any.</summary>
    internal Player? SendToFirst(Record record)
    {
        // The record's main number decides which door's connections can carry it: 201 goes to the
        // login door, 4 to the rooms, and a number not listed here to the chat.
        IEnumerable<Door> doors = PacketAttribute.Of(record.GetType()).Main switch
        {
            2 or 4 or 133 or 135 or 164 or 232 => Rooms.Select(r => r.Door),
            151 or 192 or 201 => [_login],
            _ => [_chat],
        };
        // Despite the method's name, this takes the last connection in the order of the doors.
        // Those without a player are passed over; if none is left, nothing is sent and the result
        // is null.
        var connection = doors.SelectMany(d => d.Connections).LastOrDefault(c => c.Player != null);
        connection?.Send(record);
        return connection?.Player;
    }

    private string Echo(byte type)
    {
        var echo = new tagMessageEcho
        {
            cbMessageType = type,
            wMemberOrder = 3,
            szServerName = RoomKind.All[0].Name,
            szNickName = "阿海",
            nFireMul = 100,
            nFishMul = 50,
            wUserTorID = 20,
            i64Score = 500_000,
            nAwardCount = 1,
            wGoodsID = (ushort)Goods.Gold.ID,
            i64GoodsCount = 500_000,
            szGoodsName = "金币",
            cbNoticeType = 1,
            cbServerType = 1,
        };
        Broadcast(echo);
        return $"{Lines.Count()} players told";
    }

    /// <param name="words">Pairs of goods and count.</param>
    private string Give(string name, int[] words)
    {
        if (Accounts.FindByAnyName(name) is not { } player) return $"there is no player {name}";
        // Execute has made sure that the number of words is even, so each pair has a count: 1,
        // 500, 2, 10 becomes 500 of goods 1 and 10 of goods 2.
        var given = words.Chunk(2).Select(pair => Offer.Item(pair[0], pair[1])).ToArray();
        // Goods with ids above that of red packets must be known items. One unknown id stops the
        // whole delivery, because this comes before Deliver.
        if (Array.Find(given, g => g.dwPropertyID > Goods.RedPacket.ID && Item.OfGoods(g.dwPropertyID) == null) is { } unknown)
            return $"there are no goods {unknown.dwPropertyID}";
        Deliver(player, new Offer(0, 0, 0, given));
        return $"{player.NickName} has it";
    }

    /// <summary>
    /// The answer says only that the player was found and the action ran; any value that the action
    /// yields is dropped.
    /// </summary>
    private string To(string name, Action<Player> action)
    {
        if (Accounts.FindByAnyName(name) is not { } player) return $"there is no player {name}";
        action(player);
        return $"done for {player.NickName}";
    }

    /// <summary>
    /// The VIP level can't be set directly, since it follows from what was paid. The level's price
    /// is therefore counted as a payment.
    /// </summary>
    private void Raise(Player player, long price)
    {
        CountPayment(player, price);
        Deliver(player, new Offer(0, 0, 0, []));
        // The level is worked out again after the payment, so this has to come last. Players who
        // aren't at a table have no seat and get no such message.
        player.Seat?.Send(new CMD_GR_MerberOrder { cbMemberOrder = (byte)VipLevel.Of(player) });
    }

    /// <summary>
    /// This only registers the code; nothing moves yet. Using the same code for a second player
    /// replaces the first.
    /// </summary>
    private string Migrate(string name, string code)
    {
        if (Accounts.FindByAnyName(name) is not { } player) return $"there is no player {name}";
        Migrations[code] = player;
        return $"{player.NickName} can be moved to another account";
    }

    private string PlayCards(string name)
    {
        if (Accounts.FindByAnyName(name) is not { } player) return $"there is no player {name}";
        // The number isn't saved with the player, so it starts at 0 again after a restart.
        player.CardGames++;
        return $"games of room cards in the record of {player.NickName}: {player.CardGames}";
    }

    private string List(ushort level, string state)
    {
        var rooms = Rooms.Where(r => r.Level == level).ToList();
        if (rooms.Count == 0) return $"there is no room of level {level}; there are {string.Join(", ", Rooms.Select(r => r.Level).Distinct().Order())}";
        // All three flags are set each time, so a new state replaces the old one: "full" gives
        // true, false, false, and "open" clears them all.
        foreach (var room in rooms)
            (room.LooksFull, room.LooksGone, room.IsShut) = (state == "full", state == "gone", state == "shut");
        return $"rooms of level {level} are {state}";
    }

    private string Kick(string name, IEnumerable<Door> doors)
    {
        if (Accounts.FindByAnyName(name) is not { } player) return $"there is no player {name}";
        // The connections are collected before the first is closed, so closing can't disturb the
        // search. A player who isn't connected gives "0 connections closed".
        var connections = doors.SelectMany(d => d.Connections).Where(c => c.Player == player).ToList();
        foreach (var connection in connections) connection.Close();
        return $"{connections.Count} connections closed";
    }
}
