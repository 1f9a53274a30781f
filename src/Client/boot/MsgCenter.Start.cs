using System.Collections;
using Client.Boot;
using Client.Boot.Scripts;
using Client.Chat;
using Client.Hall;
using Client.Login;
using Client.Net;
using Client.Room;
using Engine;
using Protocol;

namespace Client.Framework;

public sealed partial class MsgCenter
{
    /// <summary>The notice on the first screen. It tells the player why the start doesn't continue.</summary>
    [NotCopied]
    public BootNotice? erroTip { get; set; }

    /// <summary>Adds all components that live as long as the client, each after those that it needs.</summary>
    public void StartClient()
    {
        AddComponent<HotfixSystem>();
        AddManagers();
        AddComponent<AssetBundleManager>();
        AddComponent<NetManager>();
        AppConst.gameList = AddComponent<GameList>();
        // Comes before the table's connection: if both report a purchase in the same frame, the table's balance already includes it.
        AppConst.chatModels = AddComponent<ChatModels>();
        AppConst.gameSvr = AddComponent<GameService>();
        AddComponent<RoomEntry>();
        AddComponent<UserServiceReplies>();
        AppConst.LoginNetMsg = AddComponent<LoginSvrNetMsg>();
        AddComponent<SoundManager>();
        AddComponent<PhoneEvent>();
        AddComponent<GameSDK>();
        AddComponent<SDKCallback>();
        // Comes last, so that it notices changes by the other components in the same frame.
        AddComponent<AccountWatch>();
        StartRoutine(RequestServer());
    }

    /// <summary>Waits for a network, then fetches the addresses of all servers.</summary>
    private IEnumerator RequestServer()
    {
        if (FindProblem() is { } problem)
        {
            LogToFile.Log(problem);
            erroTip?.Show($"{problem}，请检查后重试", ReadAgain);
            yield break;
        }
        // The practice server sets this address when it is ready. It runs on this machine, so no network is needed before.
        while (ClientSettings.Current.ServerPath == "") yield return null;
        while (!Util.NetAvailable)
        {
            erroTip?.Show("正在检查网络");
            yield return Wait.RealSeconds(1);
        }
        erroTip?.Hide();
        var settings = ClientSettings.Current;
        HttpWeb.DownloadText(string.Format(settings.ServerPath, settings.ServerID), LoadServerConfig, OnNoConfig);
    }

    /// <summary>Finds what makes a start impossible, as a text for the player; null if all is well.</summary>
    private static string? FindProblem()
    {
        if (ClientSettings.Current.Problem is { } problem) return problem;
        if (WireSettings.Current.Problem is { } error)
        {
            LogToFile.Log($"wire.json: {error}");
            return "wire.json 缺失或有错误";
        }
        try
        {
            _ = Device.Id;
            return null;
        }
        catch (IOException held)
        {
            Log.Error(held, "the device ID can't be read");
            return "游客账号文件正被其他程序使用";
        }
    }

    private void ReadAgain()
    {
        if (ClientSettings.Current.Problem != null) ClientSettings.Current = ClientSettings.Load();
        if (WireSettings.Current.Problem != null) WireSettings.Current = WireSettings.Load();
        BootScene.StartServer?.Invoke();
        StartRoutine(RequestServer());
    }

    private void LoadServerConfig(string jsonData)
    {
        try
        {
            AppConst.LoadServerConfig(jsonData);
        }
        catch (InvalidDataException error)
        {
            OnNoConfig(error.Message);
            return;
        }
        LogToFile.Log("读取server配置成功");
        AddComponent<GameManager>();
    }

    private void OnNoConfig(string error)
    {
        LogToFile.Log($"服务器配置访问异常：{error}");
        erroTip?.Show("无法读取服务器配置，请检查网络后重试", () => StartRoutine(RequestServer()));
    }
}
