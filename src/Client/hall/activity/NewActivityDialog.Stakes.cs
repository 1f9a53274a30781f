using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// What all pages do alike: they stake something, wait for the server, play its answer, and show the award.
public sealed partial class NewActivityDialog
{
    /// <summary>A draw that nobody answers blocks the next ones so long.</summary>
    private const double Patience = 15;

    private const double BlowSeconds = 0.55;

    /// <summary>Whose draw is played, what it costs, and what it was; 0 when none is.</summary>
    private int OPActivityID;
    private (int Item, int Count)[] _cost = [];
    private int OPSub;

    /// <summary>Whose records were asked for last, and whether they are a list of the best.</summary>
    private int _recordsOf;
    private bool OPIsRank;

    /// <summary>The award of a draw that its page still plays.</summary>
    private Action? _award;

    /// <summary>How many of its item were staked.</summary>
    private int OPCount => _cost is [var first, ..] ? first.Count : 0;

    private static long Held(int item) => Data.m_bag.GetValueOrDefault(item);

    private static int Pick(int below) => Host.Current.Random.Next(below);

    /// <summary>Nothing when another page shows.</summary>
    private SceneObject? PageOf(int activity) => GetHolon("Empty_Activity_Show")?.Find(_pages[activity].Object);

    /// <summary>The page of an activity: as it stands, or made now and set up once.</summary>
    private SceneObject OpenPage(int activity, Action<SceneObject>? whenMade = null)
    {
        if (PageOf(activity) is { } page)
        {
            page.Active = true;
            return page;
        }
        page = Make(_pages[activity].Object, GetHolon("Empty_Activity_Show")!);
        ShowCount(activity);
        whenMade?.Invoke(page);
        return page;
    }

    private static SceneObject Make(string template, SceneObject parent) => Bundles.Template($"hall_prefab/{template}.prefab").Clone(parent);

    /// <summary>A panel that lies over the pages and stays as long as the dialog; at first it is hidden.</summary>
    private SceneObject OpenPanel(string template, string close)
    {
        var panel = Object.Find(template);
        if (panel == null)
        {
            panel = Make(template, Object);
            Bind(panel.Find(close), () =>
            {
                Click();
                panel.Active = false;
            });
        }
        panel.Active = false;
        return panel;
    }

    private void ShowCount(int activity)
    {
        if (_pages.TryGetValue(activity, out var page) && page.Item != 0 && PageOf(activity) is { } shown) SetText(shown, page.Count, $"{Held(page.Item)}");
    }

    /// <summary>Goods with their picture and their count; places that hold nothing known are left empty.</summary>
    private static void ShowGoods(SceneObject? image, SceneObject? text, int goods, string count)
    {
        var picture = Hall.Instance?.GetHallAtlas($"property{goods}");
        if (image?.GetComponent<Image>() is { } icon)
        {
            icon.Sprite = picture;
            icon.Enabled = picture != null;
        }
        text?.GetComponent<Text>()?.Value = picture == null ? "" : count;
    }

    public static void SetObjSprite(SceneObject? obj, Sprite? sp2)
    {
        if (sp2 == null || obj?.GetComponent<Image>() is not { } image) return;
        image.Sprite = sp2;
        image.SetNativeSize();
    }

    // ---- stakes

    /// <summary>Whether the bag holds enough; if not, the player is told, and may buy where the activity sells.</summary>
    private bool Holds(int item, int count, string lack, tagPropertyGift[]? offers = null)
    {
        if (Held(item) >= count) return true;
        if (offers == null) GlobalTip.Instance?.ShowErrorTip(lack);
        else GlobalTip.Instance?.ShowMessageBoxOkCanel(lack, () => GetActivityProperty(CurSelectActivityID, offers));
        return false;
    }

    /// <summary>Asks the server to draw. One draw runs at a time.</summary>
    /// <param name="sub">Which of its operations a page will have to play.</param>
    private bool Stake(int activity, uint info, int operation, int sub = 0, params (int Item, int Count)[] cost)
    {
        var page = _pages[activity];
        if (OPActivityID != 0)
        {
            GlobalTip.Instance?.ShowFlyTips(page.Wait);
            return false;
        }
        (OPActivityID, OPSub, _cost) = (activity, sub, cost);
        SetButtons(activity, false);
        SendActivityRewardQuery(activity, info, operation);
        Tween.After(Patience, Finish, realTime: false, this, id: "ActivityPatience");
        return true;
    }

    private void ReceiveAward(CMD_GP_ActivityResult data)
    {
        if (OPActivityID == 0 || _award != null) return;
        Tween.Kill("ActivityPatience");
        if (!data.bSuccessed)
        {
            GlobalTip.Instance?.ShowFlyTips(data.szNotifyContent);
            Finish();
            return;
        }
        var page = _pages[OPActivityID];
        foreach (var (item, count) in _cost) Data.m_bag.IncrementalUpdate(item, -count);
        ShowCount(OPActivityID);
        _award = () => ShowCommonAwardTip(data.cbAwardCount, data.GoodsInfo, data.cbEquipCount, data.EquipInfo, page.HasPool && data.cbStorage);
        if (PageOf(OPActivityID) == null || page.Result == null) Finish();
        else page.Result(data);
    }

    /// <summary>The draw is over: its award is paid and shown, and the next one may begin.</summary>
    public void Finish()
    {
        var (activity, award) = (OPActivityID, _award);
        if (activity == 0) return;
        (OPActivityID, _award) = (0, null);
        SetButtons(activity, true);
        award?.Invoke();
    }

    /// <summary>The award would cover the blow that won it, so it lets that fall first.</summary>
    private void FinishAfterBlow(SceneObject page) => Tween.After(BlowSeconds, Finish, realTime: false, page);

    /// <summary>Who leaves a page in the middle of its play gets what he has won. What is not answered yet is paid when it comes.</summary>
    private void FinishPlay()
    {
        if (_award != null) Finish();
    }

    private void SetButtons(int activity, bool on)
    {
        if (PageOf(activity) is not { } page) return;
        foreach (var button in _pages[activity].Buttons) page.Find(button)?.GetComponent<Button>()?.Interactable = on;
    }

    /// <summary>Adds an award to what the player has, and lets the hall show it.</summary>
    public static void ShowCommonAwardTip(byte cbAwardCount, tagGoodsInfo[] GoodsInfo, byte cbEquipCount, tagEquipInfo[] EquipInfo, bool isPool)
    {
        if (cbAwardCount == 0 && cbEquipCount == 0) return;
        Data.Receive(GoodsInfo.Take(cbAwardCount).Select(goods => ((int)goods.dwPropertyID, (decimal)goods.lPropertyCount)));
        foreach (var item in EquipInfo.Take(cbEquipCount)) Data.RefreshCannonAndWing(item.cbEquipType, item.cbFragment, item.i64EquipValue, item.wFragmentCount);
        Winnings.Show();
        if (isPool) HallMessages.PoolAward.Send();
    }

    /// <summary>Opens the shop of an activity's items.</summary>
    public void GetActivityProperty(int id, tagPropertyGift[] gift)
    {
        Click();
        HallMessages.Open.Send((int)HallButtonClick.ActivityShop);
        SendMsg(new Msg<int, tagPropertyGift[]>(HallMessages.GiftsOffered, id, gift));
    }

    // ---- what others have won

    public void GetActivityBroadcast(int AcId, bool isRank)
    {
        (_recordsOf, OPIsRank) = (AcId, isRank);
        SendGetActivityRecord(isRank ? AcId + 100 : AcId);
    }

    public void StopActivityBroadcast()
    {
        foreach (var strip in GetHolon("Empty_Activity_Show")?.GetAllBelow<BrocastItem>() ?? []) strip.StopRollMsg();
    }

    /// <summary>For prizes that are always gold.</summary>
    public static string GetRecordString(tagActiveRecord data) =>
        $"恭喜贵族{data.wMemberOrder}“{TextLayout.Escape(data.szNickName)}”{data.szRecordDes},获得<color=yellow>{data.GoodsInfo[0].lPropertyCount}金币</color>";

    /// <summary>Names all that was won.</summary>
    public static string GetDSMRecordString(tagActiveRecord data) =>
        $"恭喜贵族{data.wMemberOrder}“{TextLayout.Escape(data.szNickName)}”{data.szRecordDes},获得<color=yellow>{string.Join("、", data.GoodsInfo.Take(data.wItemCount).Select(CountAndName))}</color>";

    /// <summary>"3个矿镐", but "5000金币".</summary>
    private static string CountAndName(tagGoodsInfo goods) => $"{goods.lPropertyCount}{(goods.dwPropertyID < 4 ? "" : "个")}{NameOf(goods.dwPropertyID)}";

    private static string NameOf(int goods) => Define.PropertyName.ElementAtOrDefault(goods - 1) ?? "";

    private void ReceiveRecordResult(CMD_GP_ActiveRecordResult records)
    {
        if (!_pages.TryGetValue(_recordsOf, out var page)) return;
        if (OPIsRank) page.Rank?.Invoke(records);
        else page.Record?.Invoke(records);
    }

    private void Roll(int activity, CMD_GP_ActiveRecordResult records, Func<tagActiveRecord, string> line)
    {
        if (PageOf(activity)?.Find("Broadcast")?.GetComponent<BrocastItem>() is not { Object.ActiveInHierarchy: true } strip) return;
        foreach (var record in records.RecordList) strip.StartRollMsg(line(record));
    }

    // ---- motion

    /// <summary>Lets a pool run to its new value.</summary>
    public static void ActivityScrollNum(long startnum, long endnum, Text? obj)
    {
        if (startnum == endnum || obj == null) return;
        Tween.KillTarget(obj);
        Tween.Value(startnum, endnum, 0.5, value => obj.Value = $"{value}").Target(obj).Ease(startnum < endnum ? Ease.OutExpo : Ease.InExpo);
    }

    /// <summary>Shows other prizes again and again, each time while nothing is seen of them.</summary>
    private static void Preview(SceneObject? group, Action change)
    {
        if (group == null) return;
        var canvas = group.GetOrAddComponent<CanvasGroup>();
        Tween.KillTarget(canvas);
        change();
        new Sequence().Append(canvas.TweenFade(0, 1)).Callback(change).Append(canvas.TweenFade(1, 1)).Loops(-1).Owner(group);
    }

    /// <summary>The cover of a card trembles, and turns away.</summary>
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

    /// <summary>Part of a page that lies over the rest and opens with one button and closes with another.</summary>
    private void BindPart(SceneObject page, string open, string part, string close)
    {
        Bind(page.Find(open), () => OpenPart(page.Find(part), true));
        Bind(page.Find($"{part}/{close}"), () => OpenPart(page.Find(part), false));
    }

    private void OpenPart(SceneObject? part, bool on)
    {
        Click();
        if (part == null) return;
        Tween.KillTarget(part);
        part.Active = true;
        if (on) part.LocalScale = System.Numerics.Vector3.Zero;
        part.TweenScale(on ? 1 : 0, 0.2).Ease(on ? Ease.OutBack : Ease.InBack);
    }

    private void CloseIeAndGlissa()
    {
        _countdown?.Stop();
        Tween.Kill("APZAnimation");
    }
}
