using System.Collections.Concurrent;
using System.Reflection;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_User_Service;
using static Protocol.CMD_WhacMoleServer;

namespace Server;

/// <summary>Changes the packets of a connection as the server's habits ask for: their order, that of their lists, and fields that don't count.</summary>
internal sealed class OtherServer(Habits habits)
{
    private const byte Filler = 0x7A;

    /// <summary>
    /// Answers in several packets: main command, first and last command of the parts, and the command that ends them. With an end that is a part
    /// itself, the parts may come in any order.
    /// </summary>
    private static readonly (int Main, int First, int Last, int End, bool IsPart)[] Series =
        [(151, 100, 104, 200, false), (201, 246, 246, 247, false), (201, 474, 474, 476, false), (201, 461, 461, 462, true), (201, 301, 310, 311, true)];

    /// <summary>
    /// Elements of lists whose order has a meaning: levels, places, winners, fields of a wheel, rounds, and red packets, of which the first is
    /// sold once. The last name is that of a record: its gifts for nobles are numbered by their place.
    /// </summary>
    private static readonly string[] Ordered =
    [
        "tagMemberParameter", "tagRechargeTopInfo", "tagActiveRecord", "tagPrizeItem", "tagServerGameRecord", "tagPalaceDBRecordInfo", "tagRedPacketExchangeInfo",
        "tagVipFuntion",
    ];

    /// <summary>For each kind of record, whether it goes on to the end of the packet, so that more bytes would belong to it.</summary>
    private static readonly ConcurrentDictionary<Type, bool> Open = [];

    /// <summary>The parts of an unfinished answer, the latest first.</summary>
    private readonly List<Packet> _parts = [];

    public readonly record struct Packet(int Main, int Sub, byte[]? Content);

    /// <summary>The packets to send now in place of this one.</summary>
    public IEnumerable<Packet> Pass(int main, int sub, Record? record)
    {
        if (habits == Habits.None) return [new(main, sub, record?.ToBytes())];
        var packet = new Packet(main, sub, record == null ? null : Write(record));
        foreach (var series in Series)
        {
            if (series.Main != main || !habits.HasFlag(series.IsPart ? Habits.Swapped : Habits.Reversed)) continue;
            if (sub >= series.First && sub <= series.Last)
            {
                _parts.Insert(0, packet);
                return [];
            }
            if (sub != series.End) continue;
            Packet[] all = series.IsPart ? [packet, .. _parts] : [.. _parts, packet];
            _parts.Clear();
            return all;
        }
        return [packet];
    }

    private byte[] Write(Record record)
    {
        var bytes = record.ToBytes();
        var copy = Read(record.GetType(), bytes);
        Change(copy);
        if (!habits.HasFlag(Habits.Filled)) return copy.ToBytes();
        var filled = copy.ToBytes(Filler);
        return Open.GetOrAdd(record.GetType(), type => Read(type, [.. bytes, .. Enumerable.Repeat((byte)'N', 4_000)]).ToBytes().Length != bytes.Length)
            ? filled
            : [.. filled, Filler, Filler, Filler];
    }

    private static Record Read(Type type, byte[] bytes)
    {
        var record = (Record)Activator.CreateInstance(type)!;
        record.ToClass(bytes, 0);
        return record;
    }

    private void Change(Record record)
    {
        var turns = habits.HasFlag(Habits.Reversed) && !Ordered.Contains(record.GetType().Name);
        foreach (var field in record.GetType().GetFields())
        {
            if (field.GetValue(record) is Record part) Change(part);
            if (field.GetValue(record) is not Record[] list) continue;
            Array.ForEach(list, Change);
            var isWhole = field.IsDefined(typeof(CountedAttribute)) || field.IsDefined(typeof(RestAttribute));
            if (isWhole && turns && !Ordered.Contains(field.FieldType.GetElementType()!.Name)) Array.Reverse(list);
        }
        if (habits.HasFlag(Habits.Filled)) FillUnused(record);
    }

    private static void FillUnused(Record record)
    {
        var fields = record.GetType().GetFields();
        if (IsRefusal(record)) Fill(record);
        FieldInfo? count = null;
        foreach (var field in fields)
        {
            if (field.Name.EndsWith("Count", StringComparison.Ordinal) && !field.FieldType.IsArray) count = field;
            // The number of goods or equipment comes before them.
            if (field.Name is "GoodsInfo" or "EquipInfo" && count != null && field.GetValue(record) is Record[] list)
                foreach (var unused in list.Skip(Convert.ToInt32(count.GetValue(record)))) Fill(unused);
            if (field.GetCustomAttribute<UsedAttribute>() is { } used && record.GetType().GetField(used.List)!.GetValue(record) is int[] numbers)
                numbers.AsSpan((int)field.GetValue(record)!).Fill(-1);
        }
        switch (record)
        {
            case tagSmallPrianhaInfo group:
                for (var i = 0; i < group.nFishID.Length; i++) if (group.nFishID[i] == 0) group.nFishKind[i] = -1;
                if (!group.nFishID.Any(static fish => fish != 0)) group.wChairID = ushort.MaxValue;
                break;
            case CMD_S_UserPropertyStart { nFishID: 0 } start: start.nFishKind = -1; break;
            case CMD_S_GameStatus status:
                for (var chair = 0; chair < Table.Chairs; chair++) if (status.dwUserID[chair] == 0) FillChair(status, chair);
                break;
            case CMD_PM_S_AttackResult { bAttackSuccess: true } strike: strike.nFuntionHoleID.AsSpan(strike.nFuntionCount).Fill(-1); break;
            case CMD_PM_S_SendMole { bReset: false } moles: moles.wLastSceneType = ushort.MaxValue; break;
            case CMD_GP_QueryUserGoldResult wealth: wealth.lUserIngot = -1; break;
            case CMD_GP_FilledConfigResult page: page.bSuccess = false; break;
            case CMD_GP_LoadGloryVipResult page: page.bSuccessed = false; break;
            case tagMonthCardItem { dwCardID: HallService.GiftBag } bag: bag.dwCardID = uint.MaxValue; break;
        }
    }

    /// <summary>Fills what the table's state says of a chair without a player.</summary>
    private static void FillChair(CMD_S_GameStatus status, int chair)
    {
        foreach (var field in status.GetType().GetFields())
        {
            if (field.Name != nameof(status.dwUserID) && field.GetValue(status) is Array { Rank: 1, Length: Table.Chairs } list && Full(list.GetValue(chair)) is { } full)
                list.SetValue(full, chair);
        }
    }

    private static bool IsRefusal(Record record) => Array.Exists(record.GetType().GetFields(), field => field.GetValue(record) switch
    {
        false => field.Name is "bSuccess" or "bSuccessed" or "bAttackSuccess",
        int and not 0 => field.Name is "lErrorCode" or "lResultCode",
        _ => false,
    });

    /// <summary>Fills all numbers that are 0, but for codes.</summary>
    private static void Fill(Record record)
    {
        foreach (var field in record.GetType().GetFields())
            if (!field.Name.EndsWith("Code", StringComparison.Ordinal) && field.GetValue(record) is (ushort)0 or (short)0 or 0 or 0u or 0L)
                field.SetValue(record, Full(field.GetValue(record)));
    }

    /// <summary>A number with all bits set, of the same type; null for anything else.</summary>
    private static object? Full(object? number) => number switch
    {
        ushort => ushort.MaxValue,
        short => (short)-1,
        int => -1,
        uint => uint.MaxValue,
        long => -1L,
        _ => null,
    };
}
