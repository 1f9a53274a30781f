using Client.Boot;
using Client.Net;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

// Questions that keep the player waiting. What the answers bring is told on the bus.
public sealed partial class ChatModels
{
    private readonly OpenQuestions _open;

    /// <summary>When the server last said anything.</summary>
    private double _heardAt;

    public ChatModels() => _open = new OpenQuestions(static () => new CMD_GC_UpdateUserInfo(), Send);

    public void Ask(Record question, Asker asker) => _open.Ask(question, asker);

    protected override void OnFrame()
    {
        if (_open.IsDead(_heardAt)) OnLost();
        _open.EndWaits();
    }

    private void Send(Question question)
    {
        question.SentAt = Time.Real;
        LogToFile.LogRequest(question.Packet);
        Send(question.Packet.Main, question.Packet.Sub, question.Bytes);
    }

    /// <summary>Before the packet is told: what it opens may ask again.</summary>
    private void Hear(Packet packet)
    {
        _heardAt = Time.Real;
        if (_open.Hear(packet) is { IsOver: true } answered) answered.EndWaits();
    }
}
