using Client.Hall;
using Protocol;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Client.Net;

/// <summary>A question in the line: what was asked, who waits for the answer, and what of it has come.</summary>
internal sealed class Question(Record record)
{
    private const int Balance = 164;

    private readonly int[] _answer = Answers.To[record.GetType()];

    /// <summary>What was asked, as it went out.</summary>
    public Record Record { get; } = HallDataMgr.Instance.m_accountData.Signed(record);

    public PacketAttribute Packet { get; } = PacketAttribute.Of(record.GetType());

    /// <summary>The sub command that ends the answer.</summary>
    public int End => _answer[^1];

    public byte[] Bytes { get; } = record.ToBytes();

    /// <summary>For what the server always tells: whoever asked before it will have no answer any more.</summary>
    public bool IsMark { get; } = record is CMD_GP_QueryUserGold or CMD_GC_UpdateUserInfo;

    public List<Asker> Askers { get; } = [];

    /// <summary>The packets of the answer, as far as they have come.</summary>
    public List<Packet> Answer { get; } = [];

    public double AskedAt { get; set; }

    /// <summary>Nothing while it waits for the connection.</summary>
    public double? SentAt { get; set; }

    /// <summary>Nobody is kept waiting for it any more.</summary>
    public bool IsOverdue { get; set; }

    /// <summary>It was asked once more while it was open: if the server has ignored it, it goes out again.</summary>
    public bool IsAskedAgain { get; set; }

    /// <summary>The answer is complete.</summary>
    public bool IsOver { get; set; }

    public bool IsRefused { get; set; }

    public bool IsSame(Question other) => Packet == other.Packet && Bytes.AsSpan().SequenceEqual(other.Bytes);

    /// <summary>Whether the packet belongs to its answer, or refuses it.</summary>
    public bool IsMeant(Packet packet) => SentAt != null && packet.MainCmd == Packet.Main && (IsPart(packet) || IsRefusal(packet));

    /// <summary>A refusal mostly doesn't say of what.</summary>
    public bool IsRefusal(Packet packet) => (packet.MainCmd, packet.SubCmd) switch
    {
        (201, 501) => true,
        (201, 502) => Packet.Sub is 420 or 422 or 424,
        // The bank, the functions of nobles, and the search for players have their own.
        (201, 167) => Packet.Sub is 161 or 162 or 165,
        (201, 902) => Packet.Sub == 900,
        (3, 303) => Packet.Sub == 103,
        // Some servers answer who wants to join a guild as they answer who leaves one.
        (3, 328) => Packet.Sub == 101,
        _ => false,
    };

    /// <summary>Keeps a view waiting. What it asked before with the same words counts no more.</summary>
    public void Add(Asker asker)
    {
        if (Askers.Find(one => one.View == asker.View) is { } before)
        {
            before.EndWait();
            Askers.Remove(before);
        }
        Askers.Add(asker);
        asker.BeginWait();
    }

    public void EndWaits()
    {
        foreach (var asker in Askers) asker.EndWait();
    }

    /// <param name="silent">No answer has come, which the player is told.</param>
    public void Fail(bool silent)
    {
        foreach (var asker in Askers.ToArray()) asker.Fail(silent);
    }

    /// <summary>Some servers send the balance of the bank with the wallet. Alone, it is the answer to the bank's password.</summary>
    private bool IsPart(Packet packet) => _answer.Contains(packet.SubCmd) && (record is not CMD_GP_QueryUserGold || packet.SubCmd != Balance || Answer.Count > 0);
}
