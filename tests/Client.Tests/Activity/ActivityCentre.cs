/*
 * Sets up the hall's activity dialog for a test, which then sends the server's replies itself. The
 * constructor installs a host whose connection stays silent, builds the managers, opens the dialog
 * and delivers a list of activities. After that, Tell feeds packets straight to the hall session,
 * and Play moves time on. Host, session and hall data are static, so a test disposes its centre
 * before another is made.
 */
using Client.Framework;
using Client.Hall;
using Client.Net;
using ClientTests.Boot;
using Engine;
using static Protocol.CMD_User_Service;
using Record = Protocol.Record;

namespace ClientTests.Activity;

/// <summary>The activity centre without pictures. The test plays the server.</summary>
internal sealed class ActivityCentre : IDisposable
{
    private readonly BundleFolder _folder = new();
    private readonly Ear _ear;

    public ActivityCentre(params int[] activities)
    {
        BundleFolder.PackContent("kit", "hall_prefab", "common_prefab", "ui_活动", "ui_common", "hall_image6");
        // Without a synchronization context, replies are handled within the frame, on this thread.
        SynchronizationContext.SetSynchronizationContext(null);
        Host.Current = new Machine { DataFolder = Host.Current.DataFolder, BundleFolder = Host.Current.BundleFolder };
        Data.m_loginSetting.m_bStartGame = GameState.Hall;
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        boot.AddComponent<NetManager>();
        boot.AddComponent<UserServiceReplies>();
        _ear = Ear.For(26006);
        Data.m_bag.Clear();
        Dialog = Bundles.Template("hall_prefab/Empty_Activity.prefab").Clone().AddComponent<NewActivityDialog>();
        Dialog.Show();
        Play(0.3);
        List(activities);
    }

    public static HallDataMgr Data => HallDataMgr.Instance;

    public NewActivityDialog Dialog { get; }

    /// <summary>Numbers of the dialogs that the hall was asked to open.</summary>
    public List<int> Panels => [.. _ear.Heard.Select(message => ((MsgInt)message).value)];

    /// <summary>
    /// A page that was left still counts until it is removed, so just after a switch this can be
    /// the old one.
    /// </summary>
    public SceneObject? Page => Dialog.Object.FindBelow("Empty_Activity_Show")!.Children is [var page, ..] ? page : null;

    /// <summary>Delivers a reply of the hall server.</summary>
    public static void Tell(int sub, Record? record) =>
        HallSession.Instance.Hear(new Packet([.. new byte[6], 201, 0, (byte)sub, (byte)(sub >> 8), .. record?.ToBytes() ?? []]));

    /// <summary>
    /// The entries come in 474, and 476 follows without a body. Tell writes the low byte first, so
    /// 474 goes out as 218, 1.
    /// </summary>
    public static void List(params int[] activities)
    {
        Tell(474, new CMD_GP_ActivityInfo { ActivityStatus = [.. activities.Select(id => new tagActivityParameter { wActivityID = (ushort)id })] });
        Tell(476, null);
    }

    /// <summary>Delivers the result of a draw that won gold.</summary>
    public static void Win(long gold, Action<CMD_GP_ActivityResult>? more = null)
    {
        var result = new CMD_GP_ActivityResult { bSuccessed = true, cbAwardCount = 1 };
        result.GoodsInfo[0] = new() { dwPropertyID = 1, lPropertyCount = gold };
        // The extra step runs last, so it can replace the gold with other goods or name the slot
        // that won.
        more?.Invoke(result);
        Tell(475, result);
    }

    public static void Play(double seconds)
    {
        // Repeated subtraction leaves a rounding error, and the margin keeps it from adding a
        // frame: 0.3 seconds are 15 frames.
        for (; seconds > 0.0001; seconds -= 0.02) Scene.Frame(0.02);
    }

    public void Dispose()
    {
        _folder.Dispose();
        Data.activityInfo.Clear();
        Data.m_loginSetting.m_bStartGame = GameState.Login;
    }

    private sealed class Machine : Host
    {
        public override bool IsStepped => true;

        public override Task<Stream> Connect(string address, int port, CancellationToken cancelled) => Task.FromResult<Stream>(new Line());
    }

    /// <summary>A connection that accepts every request and never answers.</summary>
    private sealed class Line : MemoryStream
    {
        /// <summary>
        /// A MemoryStream without data would return 0 at once, which a reader takes for the end of
        /// the connection. This task is never completed, so the reader just waits.
        /// </summary>
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) =>
            new(new TaskCompletionSource<int>().Task);
    }
}
