using Client.Boot;
using Client.Net;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

// Requests that block the player's input until they are answered. The answers are sent as messages.
public sealed partial class ChatModels
{
    private readonly OpenQuestions _open;

    public ChatModels() => _open = new OpenQuestions(static () => new CMD_GC_GetListFriend(), Send);

    /// <summary>Number of requests without an answer.</summary>
    internal int OpenCount => _open.Count;

    public void Ask(Record question, Asker? asker = null) => _open.Ask(question, asker);

    protected override void OnFrame()
    {
        if (_open.IsDead) OnLost();
        _open.EndWaits();
    }

    private void Send(Question question)
    {
        question.SentAt = Time.Real;
        LogToFile.LogRequest(question.Packet);
        Send(question.Packet.Main, question.Packet.Sub, question.Bytes);
    }

    /// <summary>Must run before the packet is handled, because a dialog that it opens may send the same request again.</summary>
    private void OnPacket(Packet packet)
    {
        if (_open.Hear(packet) is { IsOver: true } answered) answered.EndWaits();
    }
}
