/*
 * Collects bus messages in the order of their arrival: For attaches a listener to a new scene
 * object and registers the given ids, after which ProcessEvent stores whatever is delivered.
 */
using Client.Framework;
using Engine;

namespace ClientTests;

/// <summary>Records messages of the bus, whatever module they belong to.</summary>
internal sealed class Ear : ListenerBase
{
    public List<MsgBase> Heard { get; } = [];

    public int[] Ids => [.. Heard.Select(message => message.msgId)];

    public static Ear For(params ushort[] ids)
    {
        var ear = new SceneObject("ear").AddComponent<Ear>();
        ear.Listen(ids);
        return ear;
    }

    public void Listen(params ushort[] ids) => RegisterSelf(this, ids);

    public override void ProcessEvent(MsgBase tmpMsg) => Heard.Add(tmpMsg);
}
