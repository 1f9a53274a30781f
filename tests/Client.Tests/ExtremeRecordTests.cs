/*
 * Sends records filled with extreme values to a running client and collects what goes wrong. For
 * each place the test picks the record types whose main command belongs there, lets Fill set their
 * fields by reflection, and sends them in the three variants of Extreme. One SteppedGame serves
 * many records and is replaced when its view is lost or a record can't be sent. Logged errors and
 * long bursts of work become findings, which are reported together at the end.
 */
using System.Reflection;
using Client.Hall;
using Engine;
using Protocol;
using Record = Protocol.Record;

namespace ClientTests;

/// <summary>
/// The game survives whatever a server sends: each record of the protocol, with the smallest and the largest numbers, the longest
/// texts and overlong lists.
/// </summary>
public sealed class ExtremeRecordTests
{
    /// <summary>
    /// The length given to lists that can grow, except under Least, where they are empty.
    /// </summary>
    private const int Entries = 12;

    private static readonly string[] ToTheFirstLevel =
    [
        "click Button_HallClassic", "wait FishRoom_Btn_1", "pause 1", "click FishRoom_Btn_1", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2",
    ];

    /// <summary>The views: tour lines that lead to each, an object that is visible there, and the main commands that it receives.</summary>
    private static readonly Dictionary<string, (string[] Way, string Sign, int[] Commands)> Places = new()
    {
        ["hall"] = (["pause 0"], "Button_HallClassic", [1, 3, 6, 8, 151, 192, 201]),
        ["sea"] = (ToTheFirstLevel, "Empty_SeatManager", [2, 4, 133, 135, 232]),
        ["deep sea"] = ([.. ToTheFirstLevel.Select(line => line.Replace("Button_HallClassic", "Button_HallFish3DNormal").Replace("Btn_1", "Btn_6"))],
            "Empty_SeatManager", [232]),
        ["cards"] = (["click Button_HallLongHu", "wait Text_Timer 20", "gone loading_canvas", "pause 2"], "Text_Timer", [164]),
        ["moles"] = (["click Button_HallWhacMoleFour", "wait Empty_CaveManager 20", "gone loading_canvas", "pause 2"], "Empty_CaveManager", [164]),
    };

    public static TheoryData<string> Names => [.. Places.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void TheGameGoesOnWhateverAServerSays(string name)
    {
        var (way, sign, commands) = Places[name];
        var findings = new List<string>();
        var told = "";
        SteppedGame? game = null;
        // Counts only errors whose stack text holds a call line; other errors are ignored. The
        // label in told says which record was being handled, and six lines of the stack are kept.
        void Hear(LogKind kind, string text, string stack)
        {
            // Errors that are logged before the first game belong to an earlier test.
            if (game != null && kind == LogKind.Error && stack.Contains("   at ", StringComparison.Ordinal))
                findings.Add($"{told}: {text}\n{string.Join('\n', stack.Split('\n').Take(6))}");
        }

        // The event is static and outlives the test, so the handler is taken off again in the
        // finally block.
        Log.Written += Hear;
        try
        {
            // Takes a type when at least one Packet attribute on the type itself, not on a base,
            // has one of the place's main commands.
            foreach (var type in typeof(Record).Assembly.GetTypes()
                .Where(type => type.GetCustomAttributes<PacketAttribute>(inherit: false).Any(packet => commands.Contains(packet.Main))))
                foreach (var extreme in Enum.GetValues<Extreme>())
                {
                    // Errors that come while a new game is on its way to the view carry this
                    // label, not the name of a record.
                    told = "on the way";
                    var record = (Record)Fill(Activator.CreateInstance(type)!, extreme);
                    // The condition also does the sending: it is reached only when a game exists
                    // and its sign is visible, and null means that nothing was sent. When the loop
                    // ends, the record has been sent exactly once for this variant.
                    while (game == null || Scene.Find(sign) is not { ActiveInHierarchy: true } || game.Server.SendToFirst(record) == null)
                    {
                        game?.Dispose();
                        game = new SteppedGame();
                        game.LogOn();
                        // Some rooms admit only nobles.
                        game.Server.Execute($"vip {HallDataMgr.Instance.m_accountData.m_dwUserID} 4");
                        game.Play(way);
                    }
                    told = $"{type.Name} {extreme}";
                    // Measures processor time, not time on the clock, so mere waiting doesn't
                    // count. More than 5 seconds of work for 0.3 seconds of play is a finding, and
                    // the loop goes on.
                    var before = Environment.CpuUsage.TotalTime;
                    game.Pass(0.3);
                    if (Environment.CpuUsage.TotalTime - before is { TotalSeconds: > 5 } work)
                        findings.Add($"{told}: the game hung for {work.TotalSeconds:0} s");
                }
            // Checked after all records, so one run lists the findings of them all.
            Assert.True(findings.Count == 0, $"{findings.Count} findings\n{string.Join("\n", findings)}");
        }
        finally
        {
            Log.Written -= Hear;
            game?.Dispose();
        }
    }

    /// <summary>
    /// Least gives the smallest numbers, empty texts and empty growing lists. Most and Small share
    /// the long texts, the 12 entries and true, and differ in numbers: the largest value or 3.
    /// </summary>
    private enum Extreme { Least, Most, Small }

    /// <summary>
    /// Changes the given record and returns it. Only public instance fields are set; those marked
    /// Counted or Rest may change their length.
    /// </summary>
    private static object Fill(object record, Extreme extreme)
    {
        foreach (var field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            field.SetValue(record,
                Value(field.FieldType, field.GetValue(record), extreme,
                    field.GetCustomAttribute<CountedAttribute>() != null || field.GetCustomAttribute<RestAttribute>() != null));
        return record;
    }

    /// <summary>
    /// Finds a value by the field's type, calling itself for entries and enums and Fill for nested
    /// records. An int becomes -2147483648, 2147483647 or 3, while a ushort under Least is 0. A
    /// null list or record, or a type without a rule, keeps its present value.
    /// </summary>
    private static object? Value(Type type, object? now, Extreme extreme, bool grows)
    {
        if (type == typeof(string)) return extreme == Extreme.Least ? "" : new string('海', 300);
        if (now is Array { Rank: 1 } list)
        {
            var kind = type.GetElementType()!;
            // A list that can't grow keeps its length: one of 5 stays at 5, whereas a growing one
            // gets 0 or 12.
            var filled = Array.CreateInstance(kind, grows ? extreme == Extreme.Least ? 0 : Entries : list.Length);
            // Entries start as new objects, with an empty text for strings, which have no
            // constructor without arguments. Lists inside entries keep their length.
            for (var i = 0; i < filled.Length; i++)
                filled.SetValue(Value(kind, kind == typeof(string) ? "" : Activator.CreateInstance(kind), extreme, false), i);
            return filled;
        }
        if (now is Record part) return Fill(part, extreme);
        // The extreme of the underlying number is used even where the enum has no name for it: 255
        // for one based on byte under Most.
        if (type.IsEnum) return Enum.ToObject(type, Value(type.GetEnumUnderlyingType(), null, extreme, false)!);
        if (!type.IsPrimitive) return now;
        if (type == typeof(bool)) return extreme != Extreme.Least;
        if (extreme == Extreme.Small) return Convert.ChangeType(3, type);
        return type.GetField(extreme == Extreme.Least ? "MinValue" : "MaxValue")!.GetValue(null);
    }
}
