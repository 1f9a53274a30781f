/*
 * Connects the view messages to a SceneOperation that works on this object, and offers methods
 * that outside callers reach by name. The handlers are registered before Init adds Intro, so that
 * a view message sent from then on finds its handler.
 */
using System.Net;
using System.Net.Sockets;
using Client.Framework;
using Engine;

namespace Client.Boot;

/// <summary>Carries out the messages that switch views.</summary>
public sealed partial class GameManager : GameBase
{
    protected override void OnCreated()
    {
        var scene = new SceneOperation(Object);
        On(ViewMessages.LoginLoaded, scene.AddLogin);
        On(ViewMessages.HallLoaded, scene.AddHall);
        On(ViewMessages.RoomLoaded, scene.AddRoom);
        On(ViewMessages.GameLoaded, scene.AddGame);
        On(ViewMessages.EnterRoom, scene.EnterRoom);
        On(ViewMessages.ExitRoom, scene.ExitRoom);
        On(ViewMessages.EnterGame, scene.EnterGame);
        On(ViewMessages.ExitGame, scene.ExitGame);
        Init();
    }

    // ---- Called by name, from scripts and from the phone's native code

    public void ChangeLoginIP(string newIP) => Change(newIP, AppConst.LoginAddress, static address => AppConst.LoginAddress = address);

    public void ChangeChatIP(string newIP) => Change(newIP, AppConst.ChatAddress, static address => AppConst.ChatAddress = address);

    public void ReceiveOAID(string oaid)
    {
        AppConst.OAID = oaid;
        LogToFile.Log("OAID: " + oaid);
    }

    /// <summary>
    /// Inside this class the name Log means this method, so the engine's logger has to be written
    /// Engine.Log, as Init does.
    /// </summary>
    public void Log(string text) => LogToFile.Log(text);

    /// <summary>Resolves a host name. If it is unknown, the former address is restored.</summary>
    private static void Change(string address, string former, Action<string> set)
    {
        set(address);
        // The lookup can block, so it runs in the background and hands its result back through
        // Scene.Post. Until then the unresolved name is in use.
        Scene.Background(Task.Run(() =>
        {
            try
            {
                var found = $"{Dns.GetHostAddresses(address)[0]}";
                Scene.Post(() => set(found));
            }
            catch (Exception error) when (error is SocketException or ArgumentException)
            {
                LogToFile.Log($"地址错误 {address}: {error.Message}");
                Scene.Post(() => set(former));
            }
        }));
    }
}
