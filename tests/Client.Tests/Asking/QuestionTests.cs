/*
 * Sends the practice server one request of each type listed in Answers.To, and names in the
 * failure message those still open half a second later.
 */
using Client.Boot;
using Client.Net;
using Protocol;

namespace ClientTests.Asking;

/// <summary>The practice server answers every request of a client, also of one who is in no guild.</summary>
public sealed class QuestionTests
{
    [Fact]
    public void EveryRequestIsAnswered()
    {
        using var hall = new AskingHall();
        var open = new List<string>();
        foreach (var type in Answers.To.Keys)
        {
            var question = (Protocol.Record)Activator.CreateInstance(type)!;
            foreach (var (field, value) in new (string, object)[] { ("dwUserID", AskingHall.Me.m_dwUserID), ("szPassword", AskingHall.Me.m_szPassword),
                ("szLogonPass", AskingHall.Me.m_szPassword) })
                type.GetField(field)?.SetValue(question, value);
            if (PacketAttribute.Of(type).Main is 192 or 201) HallSession.Instance.Ask(question);
            else AppConst.chatModels!.Ask(question);
            hall.Play(0.5);
            // Unanswered requests add to the open counts of the two sessions, so their total is
            // compared with the names gathered so far: with 2 known, a total of 2 means this
            // request was answered, 3 that it was not.
            if (HallSession.Instance.OpenCount + AppConst.chatModels!.OpenCount == open.Count) continue;
            open.Add(type.Name);
        }
        Assert.True(open.Count == 0, $"Without an answer: {string.Join(" ", open)}");
    }
}
