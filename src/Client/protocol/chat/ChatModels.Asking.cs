using Client.Boot;
using Client.Net;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

// Questions that keep the player waiting. The server answers in order, and ignores some of them.
public sealed partial class ChatModels
{
    private const double AnswerPatience = 15;

    /// <summary>By the question: what answers it, or refuses.</summary>
    private static readonly Dictionary<Type, int[]> s_answers = new()
    {
        [typeof(CMD_GC_SearchByGameID)] = [203, 303],
        [typeof(CMD_GC_ApplyForFriend)] = [301],
        [typeof(CMD_GC_RespondFriend)] = [302],
        [typeof(CMD_GC_DeleteFriend)] = [306],
        [typeof(CMD_GC_FisClubList)] = [324],
        [typeof(CMD_GC_CreateFishClubID)] = [325],
        [typeof(CMD_GC_ApplyForClub)] = [327],
        [typeof(CMD_GC_QuitClub)] = [328],
        [typeof(CMD_GC_AuditMember)] = [329],
        [typeof(CMD_GC_ClubProp)] = [330],
        [typeof(CMD_GC_ClubPropOperate)] = [331],
        // The wealth is always told: whoever asked before it will have no answer any more.
        [typeof(CMD_GC_UpdateUserInfo)] = [334],
    };

    private readonly List<Open> _open = [];

    /// <summary>Asks once: the same question, while it is open, only waits on. What the answer brings is told on the bus.</summary>
    public void Ask(Record question, Asker asker)
    {
        var asked = new Open(question.GetType(), Me.Signed(question).ToBytes()) { Asker = asker, AskedAt = Time.Real };
        if (_open.Find(asked.IsSame) is { } same)
        {
            same.Asker?.EndWait();
            (same.Asker, same.AskedAt, same.IsAskedAgain) = (asker, Time.Real, true);
            Mark();
        }
        else
        {
            Put(asked);
        }
        asker.BeginWait();
    }

    protected override void OnFrame()
    {
        foreach (var late in _open.FindAll(static one => one.Asker != null && Time.Real - one.AskedAt >= AnswerPatience))
        {
            late.GiveUp(silent: true);
            Mark();
        }
    }

    private void Put(Open question)
    {
        _open.Add(question);
        var command = PacketAttribute.Of(question.Kind);
        LogToFile.LogRequest(command);
        Send(command.Main, command.Sub, question.Bytes);
    }

    private void Mark() => Put(new Open(typeof(CMD_GC_UpdateUserInfo), Me.Signed(new CMD_GC_UpdateUserInfo()).ToBytes()));

    /// <summary>Before the packet is told: what it opens may ask again.</summary>
    private void Hear(Packet packet)
    {
        var place = _open.FindIndex(one => s_answers[one.Kind].Contains(packet.SubCmd));
        if (place < 0) return;
        var ignored = _open[..place];
        var answered = _open[place];
        _open.RemoveRange(0, place + 1);
        answered.Asker?.EndWait();
        foreach (var one in ignored)
        {
            if (one is { IsAskedAgain: true, Asker: not null }) Put(new Open(one.Kind, one.Bytes) { Asker = one.Asker, AskedAt = one.AskedAt });
            else one.GiveUp(silent: false);
        }
    }

    private void GiveUpAll()
    {
        var lost = _open.ToArray();
        _open.Clear();
        foreach (var one in lost) one.GiveUp(silent: false);
    }

    private sealed record Open(Type Kind, byte[] Bytes)
    {
        /// <summary>Nobody is kept waiting any more.</summary>
        public Asker? Asker { get; set; }

        public double AskedAt { get; set; }

        /// <summary>If the server has ignored it, it goes out again.</summary>
        public bool IsAskedAgain { get; set; }

        public bool IsSame(Open other) => Kind == other.Kind && Bytes.AsSpan().SequenceEqual(other.Bytes);

        public void GiveUp(bool silent)
        {
            var asker = Asker;
            Asker = null;
            asker?.Fail(silent);
        }
    }
}
