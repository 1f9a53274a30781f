using Client.Hall;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Net;

/// <summary>A question in the line: what was asked, who waits for the answer, and what of it has come.</summary>
internal sealed class Question(Record record)
{
    private readonly int[] _answer = Answers.To[record.GetType()];

    /// <summary>What was asked, as it went out.</summary>
    public Record Record { get; } = HallDataMgr.Instance.m_accountData.Signed(record);

    public PacketAttribute Packet { get; } = PacketAttribute.Of(record.GetType());

    /// <summary>The sub command that ends the answer.</summary>
    public int End => _answer[^1];

    public byte[] Bytes { get; } = record.ToBytes();

    /// <summary>For the wallet, which the server always tells: whoever asked before it will have no answer any more.</summary>
    public bool IsMark { get; } = record is CMD_GP_QueryUserGold;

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

    public bool IsSame(Question other) => Packet == other.Packet && Bytes.AsSpan().SequenceEqual(other.Bytes);

    /// <summary>Whether the packet belongs to its answer, or refuses it.</summary>
    public bool IsMeant(Packet packet) => SentAt != null && packet.MainCmd == Packet.Main && (IsPart(packet) || packet.SubCmd switch
    {
        HallSession.Refused => true,
        HallSession.RefusedRedPacket => Packet.Sub is 420 or 422 or 424,
        HallSession.RefusedByBank => Packet.Sub is 161 or 162 or 165,
        HallSession.RefusedFunction => Packet.Sub == 900,
        _ => false,
    });

    /// <summary>The wallet ends with the balance of the bank, which alone is the answer to the bank's password.</summary>
    private bool IsPart(Packet packet) => _answer.Contains(packet.SubCmd) && (!IsMark || packet.SubCmd != End || Answer.Count > 0);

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

    /// <param name="silent">No answer has come, which the player is told.</param>
    public void Fail(bool silent)
    {
        foreach (var asker in Askers.ToArray()) asker.Fail(silent);
    }
}
