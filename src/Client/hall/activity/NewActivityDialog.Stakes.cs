using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Shared by all pages: requesting a draw, playing the server's answer, and showing the award.
public sealed partial class NewActivityDialog
{
    private const double BlowSeconds = 0.55;

    /// <summary>Number of items staked for the current draw. <see cref="OPSub"/> is its operation, on pages that have several.</summary>
    private int OPCount;
    private int OPSub;

    private static int Pick(int below) => Host.Current.Random.Next(below);

    /// <summary>The page of an activity; null if it has none, or while another one is shown.</summary>
    private SceneObject? PageOf(int activity) =>
        _pages.TryGetValue(activity, out var page) ? GetHolon("Empty_Activity_Show")?.Find(page.Object) : null;

    /// <summary>Shows the page of an activity. Creates it the first time.</summary>
    /// <param name="whenMade">Binds the buttons. What the server has sent is written each time, and what the player has opened or chosen stays.</param>
    private SceneObject OpenPage(int activity, Action<SceneObject>? whenMade = null)
    {
        if (PageOf(activity) is { } page)
        {
            page.Active = true;
            ShowCount(activity);
            return page;
        }
        page = Make(_pages[activity].Object, GetHolon("Empty_Activity_Show")!);
        ShowCount(activity);
        whenMade?.Invoke(page);
        return page;
    }

    private static SceneObject Make(string template, SceneObject parent) => Bundles.Template($"hall_prefab/{template}.prefab").Clone(parent);

    /// <summary>Creates a hidden panel above the pages, which exists as long as the dialog.</summary>
    private SceneObject OpenPanel(string template, string close)
    {
        var panel = Object.Find(template);
        if (panel == null)
        {
            panel = Make(template, Object);
            Bind(panel.Find(close), () => panel.Active = false);
            panel.Active = false;
        }
        return panel;
    }

    private void ShowCount(int activity)
    {
        if (!_pages.TryGetValue(activity, out var page) || page.Item == 0 || PageOf(activity) is not { } shown) return;
        var held = Held(page.Item);
        Write(shown, page.Count, $"{held}");
        // One draw uses everything.
        if (activity is Activities.SeaBeasts or Activities.Pearls) Write(shown, "Text_count", held > 0 ? "1" : "0");
    }

    public static void SetObjSprite(SceneObject? obj, Sprite? sp2)
    {
        if (sp2 == null || obj?.GetComponent<Image>() is not { } image) return;
        image.Sprite = sp2;
        image.SetNativeSize();
    }

    // ---- draws

    /// <summary>Requests a draw for a number of the page's items. If there are too few, shows a message, with a way to the shop if they are sold.</summary>
    /// <param name="info">Value for the server, if it isn't <paramref name="count"/>.</param>
    private bool StakeItems(int activity, int count, int operation, string lack, tagPropertyGift[]? offers = null, int? info = null, int sub = 0)
    {
        var item = _pages[activity].Item;
        if (Held(item) >= Math.Max(1, count)) return Stake(activity, (uint)(info ?? count), operation, sub, cost: (item, count));
        if (offers == null) GlobalTip.Instance?.ShowErrorTip(lack);
        else GlobalTip.Instance?.ShowMessageBoxOkCanel(lack, () => GetActivityProperty(activity, offers));
        return false;
    }

    /// <summary>Requests a draw from the server.</summary>
    /// <param name="sub">Operation that the page will play, if it has several.</param>
    /// <param name="booked">Further changes after a success, made even if the page has been closed.</param>
    private bool Stake(int activity, uint info, int operation, int sub = 0, Action? booked = null, params (int Goods, long Count)[] cost)
    {
        var page = _pages[activity];
        return Draw(activity, info, operation, page.Wait, result =>
        {
            (OPCount, OPSub) = (cost is [var first, ..] ? (int)first.Count : 0, sub);
            ShowCount(activity);
            if (PageOf(activity) == null || page.Result == null) Finish();
            else page.Result(result);
        }, booked, cost);
    }

    protected override void OnDraw()
    {
        if (!_pages.TryGetValue(CurSelectActivityID, out var page) || PageOf(CurSelectActivityID) is not { } shown) return;
        ShowCount(CurSelectActivityID);
        foreach (var button in page.Buttons) shown.Find(button)?.GetComponent<Button>()?.Interactable = !ltIsPlaying;
    }

    /// <summary>Ends the draw after some seconds, so that the award doesn't cover at once what has brought it.</summary>
    private void FinishAfter(double seconds, SceneObject page) => Tween.After(seconds, Finish, realTime: false, page);

    /// <summary>Opens the shop for an activity's items.</summary>
    public void GetActivityProperty(int id, tagPropertyGift[] gift)
    {
        Dialogs.Open(HallButtonClick.ActivityShop);
        HallMessages.GiftsOffered.Send(id, gift);
    }

    // ---- what others have won

    /// <summary>Loads what others have won. The player waits for a ranking, but not for the rolling texts.</summary>
    public void GetActivityBroadcast(int AcId, bool isRank)
    {
        var page = _pages[AcId];
        if (isRank) Ask<CMD_GP_ActiveRecordResult>(RecordsOf(AcId + 100), records => page.Rank?.Invoke(records));
        else AskAside<CMD_GP_ActiveRecordResult>(RecordsOf(AcId), records => page.Record?.Invoke(records));
    }

    public void StopActivityBroadcast()
    {
        foreach (var strip in GetHolon("Empty_Activity_Show")?.GetAllBelow<BrocastItem>() ?? []) strip.StopRollMsg();
    }

    /// <summary>Text about a prize that consists of gold.</summary>
    public static string GetRecordString(tagActiveRecord data) =>
        $"恭喜贵族{data.wMemberOrder}“{TextLayout.Escape(data.szNickName)}”{data.szRecordDes},获得<color=yellow>{data.GoodsInfo[0].lPropertyCount}金币</color>";

    /// <summary>Text about a prize that lists all goods.</summary>
    public static string GetDSMRecordString(tagActiveRecord data) =>
        $"恭喜贵族{data.wMemberOrder}“{TextLayout.Escape(data.szNickName)}”{data.szRecordDes},获得<color=yellow>{string.Join("、", data.GoodsInfo.Take(data.wItemCount).Select(CountAndName))}</color>";

    /// <summary>Formats goods with their count: "3个矿镐", but "5000金币".</summary>
    private static string CountAndName(tagGoodsInfo goods) => $"{goods.lPropertyCount}{(goods.dwPropertyID < 4 ? "" : "个")}{NameOf(goods.dwPropertyID)}";

    private static string NameOf(int goods) => Define.GoodsName(goods);

    private static CMD_GP_ActiveRecord RecordsOf(int activity) => new() { wActivityID = (ushort)activity };

    private void Roll(int activity, CMD_GP_ActiveRecordResult records, Func<tagActiveRecord, string> line)
    {
        if (PageOf(activity)?.Find("Broadcast")?.GetComponent<BrocastItem>() is not { Object.Parent.ActiveInHierarchy: true } strip) return;
        foreach (var record in records.RecordList) strip.StartRollMsg(line(record));
    }

    // ---- animations

    /// <summary>Animates a prize pool to its new value.</summary>
    public static void ActivityScrollNum(long startnum, long endnum, Text? obj)
    {
        if (startnum == endnum || obj == null) return;
        Tween.KillTarget(obj);
        Tween.Value(startnum, endnum, 0.5, value => obj.Value = $"{value}").Target(obj).Ease(startnum < endnum ? Ease.OutExpo : Ease.InExpo);
    }

    /// <summary>Fades random prizes in and out. They change while they are invisible.</summary>
    private static void Preview(SceneObject? group, Action change)
    {
        if (group == null) return;
        var canvas = group.GetOrAddComponent<CanvasGroup>();
        Tween.KillTarget(canvas);
        change();
        new Sequence().Append(canvas.TweenFade(0, 1)).Callback(change).Append(canvas.TweenFade(1, 1)).Loops(-1).Owner(group);
    }

    /// <summary>Shakes the cover of a card, and turns it away.</summary>
    private static void Uncover(SceneObject cover, double seconds, Action whenOpen)
    {
        Tween.KillTarget(cover);
        cover.TweenShakeTurn(new(0, 0, 15), 1).Ease(Ease.InQuart).OnComplete(() =>
            cover.TweenTurn(new System.Numerics.Vector3(0, 90, 0), seconds).OnComplete(() =>
            {
                cover.Active = false;
                whenOpen();
            }));
    }

    private void CloseIeAndGlissa()
    {
        _countdown?.Stop();
        Tween.Kill("APZAnimation");
    }
}
