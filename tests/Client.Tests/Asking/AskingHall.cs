using Client.Boot;
using Client.Chat;
using Client.Framework;
using Client.Hall;
using Client.Login;
using Client.Net;
using Client.Ui;
using ClientTests.Boot;
using Engine;
using Server;
using static Protocol.CMD_Login;

namespace ClientTests.Asking;

/// <summary>A player in a hall without pictures, and a practice server whose time passes only in <see cref="Play"/>.</summary>
internal sealed class AskingHall : IHall, IDisposable
{
    private const double Step = 0.1;

    private readonly BundleFolder _folder = new();
    private readonly PracticeServer _server = PracticeServer.Start(new ServerOptions
    {
        LoginPort = 0, ChatPort = 0, HttpPort = 0, Seed = 1, Greets = false, Clock = new SteppedClock(new DateTime(2026, 6, 1, 10, 0, 0)),
    });

    private readonly SceneObject _dialogs;
    private int _players;
    private readonly Ear _ear;

    public AskingHall()
    {
        // Without a synchronization context, replies are read within the step, on this thread.
        SynchronizationContext.SetSynchronizationContext(null);
        ReceiveDialog.items.Clear();
        BundleFolder.PackContent("kit", "common_prefab", "hall_prefab", "ui_活动", "ui_common", "ui_商城", "ui_新商城", "ui_渔会", "hall_image6", "hall_wings",
            "fish_image2", "fish3d_image2", "fish_redpackage_prefab", "龙宫乱斗");
        Host.Current = new Machine(_server) { DataFolder = Host.Current.DataFolder, BundleFolder = Host.Current.BundleFolder };
        AppConst.LoginPort = _server.LoginPort;

        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        boot.AddComponent<AssetBundleManager>();
        var net = boot.AddComponent<NetManager>();
        AppConst.gameList = boot.AddComponent<GameList>();
        boot.AddComponent<UserServiceReplies>();
        boot.AddComponent<LoginSvrNetMsg>();
        AppConst.ChartPort = _server.ChatPort;
        AppConst.chatModels = boot.AddComponent<ChatModels>();
        boot.AddComponent<AccountWatch>();
        _ear = boot.AddComponent<Ear>();
        Bundles.Get("common_prefab");
        Tips = SceneObject.CreateCanvas("ConstDialog", Layer.Tips).AddComponent<GlobalTip>();
        _dialogs = SceneObject.CreateCanvas("VariableDialog", Layer.Dialogs);

        net.Hall.RegisterHandler(192, packet =>
        {
            if (packet.SubCmd != 100) return;
            var me = packet.Read<CMD_MB_LogonSuccess>();
            (Me.m_dwUserID, Me.m_szPassword, Me.m_dynamicpass, Me.m_dwGameID, Me.m_MemberOrder, Me.m_pNickName) =
                (me.dwUserID, me.szPassword, me.szDynamicPasswd, me.dwGameID, me.dwMemberOrder, me.szNickName);
            Data.m_loginSetting.m_bStartGame = GameState.Hall;
        });
        MeetPlayer();
    }

    public static HallDataMgr Data => HallDataMgr.Instance;

    public static CAccountData Me => Data.m_accountData;

    public GlobalTip Tips { get; }

    public string Web => $"http://127.0.0.1:{_server.HttpPort}";

    /// <summary>Number of awards that the player has seen, in the pop-up or in the list of received items.</summary>
    public int Awards => _ear.Awards + ReceiveDialog.items.Count;

    public bool IsLocked => Scene.Find("Empty_WaitLoading") is { ActiveInHierarchy: true };

    public bool OffersRetry => Scene.Find("Empty_Retry") is { ActiveInHierarchy: true };

    /// <summary>The player's purse and bag as the client knows them.</summary>
    public static string Purse =>
        $"gold {Me.m_UserScore}, bank {Me.m_UserInsure}, diamonds {Me.m_Ingot}, red packets {Me.m_RedPackage:0.##}, activity {Me.wlively}, bag {string.Join(' ', Data.m_bag.Where(item => item.Value != 0))}";

    /// <summary>Registers a new player, who has the gold and items that everybody begins with.</summary>
    public void MeetPlayer()
    {
        (Me.wlively, Data.m_loginSetting.bTodayGive) = (0, false);
        Data.m_guildData.Clear();
        MsgCenter.Send(new MsgRegister(15037, $"player{++_players}", "secret1", "secret1", "127.0.0.1"));
        Play(1);
        MsgCenter.Send(new MsgBase(15042));
        ReadPurse();
        ReceiveDialog.items.Clear();
    }

    /// <summary>Runs a command on the server's console; USER stands for the player's name. After a "give", the client reads its purse again.</summary>
    public void Tell(string command)
    {
        _server.Execute(command.Replace("USER", Me.m_pNickName));
        if (command.StartsWith("give", StringComparison.Ordinal)) ReadPurse();
    }

    /// <summary>Lets time pass for game and server.</summary>
    public void Play(double seconds)
    {
        for (; seconds > 0.001; seconds -= Step)
        {
            _server.Step(Step);
            Scene.Frame(Step);
        }
    }

    /// <summary>Lets time pass for the game alone, as if the server were slow.</summary>
    public static void PlayAlone(double seconds)
    {
        for (; seconds > 0.001; seconds -= Step) Scene.Frame(Step);
    }

    /// <summary>Orders goods as the shop does, and pays.</summary>
    public void Buy(Protocol.Sale kind, int goods, int price)
    {
        Functions.HttpPost($"{Web}/order", $"goodsid={goods}&amount={price}&opstr={(int)kind}&userid={Me.m_dwUserID}");
        Tell("pay");
        ReadPurse();
    }

    public void ReadPurse()
    {
        MsgCenter.Send(new MsgBase(15118));
        Play(1);
    }

    /// <param name="name">Name of the button that opens the dialog, or of the dialog's class, and words that tell it from other rows.</param>
    public static HallPanelKind KindOf(string name) => Enum.TryParse<HallButtonClick>(name.Split(' ')[0], out var button)
        ? HallPanelKind.Of(button)!
        : Array.Find(HallPanelKind.All, kind => kind.Component?.Name == name.Split(' ')[0])!;

    public HallPanel Open(string name)
    {
        var kind = KindOf(name);
        var dialog = (HallPanel)Bundles.Template($"{kind.Bundle}/{kind.Template}.prefab").Clone(_dialogs).AddComponent(kind.Component!);
        dialog.Show();
        return dialog;
    }

    public void CloseAll()
    {
        foreach (var dialog in _dialogs.Children.ToArray()) dialog.DestroyNow();
        _ear.Awards = 0;
        ReceiveDialog.items.Clear();
    }

    /// <summary>Joins the guild of a practice player who accepts everybody.</summary>
    public void JoinGuild()
    {
        MsgCenter.Send(new MsgUInt(15153, Neighbour.Coral));
        Play(1);
    }

    public void Do(Protocol.Record deed)
    {
        HallSession.Instance.Ask(deed);
        Play(1);
        _ear.Awards = 0;
    }

    public void Dispose()
    {
        _folder.Dispose();
        _server.Dispose();
        Data.m_loginSetting.m_bStartGame = GameState.Login;
    }

    private sealed class Machine(PracticeServer server) : Host
    {
        public override bool IsStepped => true;

        public override Reachability Reachability => Reachability.Lan;

        public override Task<Stream> Connect(string address, int port, CancellationToken cancelled)
        {
            try
            {
                return Task.FromResult(server.Connect(port));
            }
            catch (IOException refused)
            {
                return Task.FromException<Stream>(refused);
            }
        }
    }

    private sealed class Ear : HallBase
    {
        public int Awards { get; set; }

        public override void ProcessEvent(MsgBase tmpMsg)
        {
            if (tmpMsg is MsgInt { value: (int)HallButtonClick.AwardTip }) Awards++;
        }

        protected override void OnCreated() => RegisterSelf(this, msgIds = [26006]);
    }
}
