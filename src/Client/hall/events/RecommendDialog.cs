/*
 * Shows the player's code, tasks, gold pool and ranking on four tabs. Show asks for the data each
 * time, and InitRecommendData stores it in _data and fills the pages. Both kinds of claim go
 * through Claim, which updates _data after the reply and redraws only the part concerned. Opening
 * a tab and receiving data happen in either order, so both call RollEchoes, which starts the
 * messages once the page is visible and the data is there.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Referrals. Players who invite friends complete tasks, and collect a part of their pool every day.</summary>
public sealed class RecommendDialog() : ServicePanel("Empty_Recommend_BG")
{
    /// <summary>
    /// Kind of a claim. It tells the server whether the index sent along means a task or has no
    /// meaning.
    /// </summary>
    private const ushort TaskClaim = 1;
    private const ushort PoolClaim = 2;

    /// <summary>
    /// These names complete the object names of a tab and its page, such as Button_RecommendTask_bg
    /// and Empty_RecommendTask. Their order is the index that OnSwichPage receives.
    /// </summary>
    private static readonly string[] Pages = ["Share", "Task", "Pool", "Rank"];

    private tagActivityRecommend? _data;

    /// <summary>
    /// -1 lets the first call of OpenPage pass the test for the page that is already open.
    /// </summary>
    private int _page = -1;

    /// <summary>Gold that the pool pays today.</summary>
    private long Share => _data == null ? 0 : (long)((Int128)_data.i64RecommendPool * _data.wStatusValue / 100);

    public override void Show()
    {
        base.Show();
        AskForPage<CMD_GP_SendActivityUserInfo>(CMD_Send.Activity(Activities.Referral), state => InitRecommendData(state.Recommend!));
    }

    public void OnSwichPage(int index) => OpenPage(index);

    public void OnClickCopyCode() => Copy($"{Me.m_dwGameID}");

    public void OnClickShareWx() => ShareDialog.WithFriends();

    public void OnClickSharePyq() => ShareDialog.WithAll();

    /// <summary>
    /// Before the data arrives the address is empty, and Copy then tells the player so and leaves
    /// the clipboard alone.
    /// </summary>
    public void OnClickCopyShareUrl() => Copy(_data?.szShareUrl ?? "");

    public void OnClickSetRecommend()
    {
        // NumberStyles.None takes digits only, so "+5", "-5", " 5" and empty input fail, as does a
        // number above 4,294,967,295 or a missing input field.
        if (!uint.TryParse(GetUIComponent<InputField>("InputField_RecommendCode")?.Value, NumberStyles.None, CultureInfo.InvariantCulture, out var code))
        {
            GlobalTip.Instance?.ShowFlyTips("输入的推荐号有误！");
            return;
        }
        Ask<CMD_GP_SetRecommedResult>(new CMD_GP_SetRecommed { dwRecommedKey = code }, _ => GetHolon("Empty_NewPlayer")?.Active = false);
    }

    public void OnClickGetRecommendAward() => Claim(null);

    /// <summary>Hook for scripts: the server has reported the result of an event's request.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UpdateLuckyTurningHappyDialog()
    {
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The handler is an empty method that isn't inlined, so a call to it stays a real call
        // that a script can hook.
        On(HallMessages.ActivityData, UpdateLuckyTurningHappyDialog);
    }

    protected override void OnFirstRun()
    {
        BindPart("Button_RecommendRule", "Empty_Recommend_Rule", "Button_RecommendRule_Close");
        Write("Text_MyCode", $"{Me.m_dwGameID}");
        // The field for a friend's code is offered only while the player has no recommender.
        GetHolon("Empty_NewPlayer")?.Active = Me.dwRecommendID == 0;
        OpenPage(0);
    }

    private static void Copy(string text)
    {
        if (text == "")
        {
            GlobalTip.TellNoData();
            return;
        }
        Host.Current.Clipboard = text;
        GlobalTip.Instance?.ShowFlyTips("复制成功");
    }

    /// <summary>Highlights a tab and opens its page.</summary>
    private void OpenPage(int index)
    {
        if (index == _page) return;
        _page = index;
        foreach (var (i, name) in Pages.Index())
        {
            GetHolon($"Button_Recommend{name}_bg")!.Active = i == index;
            var page = GetHolon($"Empty_Recommend{name}")!;
            // Stops a scaling that is still running, so that it can't disturb the restart from
            // zero below.
            Tween.KillTarget(page);
            page.Active = i == index;
            if (i != index) continue;
            page.LocalScale = Vector3.Zero;
            page.TweenScale(1, 0.2);
        }
        // Has to follow the loop, because the strip starts only when its page is active.
        RollEchoes();
    }

    /// <summary>Shows who has collected gold from the pool recently, on the page of the pool.</summary>
    private void RollEchoes()
    {
        if (GetHolon("Broadcast")?.GetComponent<BrocastItem>() is not { } strip) return;
        // The strip is switched on before the next test, as ActiveInHierarchy needs both the strip
        // and its parents to be active. It stays false while another tab is open.
        strip.Object.Active = _data is { wEchoCount: > 0 };
        // While the messages are rolling they aren't added again. Past this line _data isn't null,
        // since the strip would be inactive without it.
        if (!strip.Object.ActiveInHierarchy || strip.IsRolling) return;
        foreach (var echo in _data!.RecommendEcho.Take(_data.wEchoCount))
            strip.StartRollMsg($"恭喜贵族{echo.wMemberOrder}“{TextLayout.Escape(echo.szNickName)}”领取奖池<color=yellow>{echo.i64ReciveValue}金币</color>");
    }

    private void InitRecommendData(tagActivityRecommend data)
    {
        // Stored first, because ShowPool and RollEchoes read the field and not the parameter.
        _data = data;
        ShowPool();
        RollEchoes();
        ShowTasks(data.RecommendTasks);
        FillRows("Empty_RecommendRankContent", "Empty_RecommendRankItem", data.RecommendPoolTop.Take(data.wTopCount), (row, top) =>
        {
            Write(row, "Text_MemberOrder", $"贵族{top.wMemberOrder}");
            Write(row, "Text_UserName", TextLayout.Escape(top.szNickName));
            Write(row, "Text_Pool", $"{top.i64RecommendPool}");
        });
    }

    private void ShowPool()
    {
        Write("Text_RecommendAwardPool", $"{_data!.i64RecommendPool}");
        Write("Text_DayAwardBit", $"每日可领取奖池的{_data.wStatusValue}%");
        // Share rounds down: a pool of 1,050 at 3 percent is 31.5 and pays 31. The product is
        // computed in 128 bits, so a large pool can't overflow before the division.
        Write("Text_DayAwardCount", $"{Share}");
        // bGive is set once today's part has been collected, which disables the button just as an
        // empty pool does.
        GetUIComponent<Button>("Button_GetRecommendAward")?.Interactable = !_data.bGive && _data.i64RecommendPool > 0;
    }

    private void ShowTasks(tagRecommendTask[] tasks) => FillRows("Empty_RecommendTaskContent", "Empty_RecommendTaskItem", tasks, (row, task) =>
    {
        row.Name = $"Task_{task.wTaskIndex}";
        Write(row, "Text_TaskName", task.szTaskDes);
        // The lower limit of 1 prevents a division by zero and makes it a division of floats: 3 of
        // 4 fills 0.75.
        row.Find("Image_TaskProgress")!.GetComponent<Image>()!.FillAmount = task.wFinishCount / Math.Max(1f, task.wTaskObject);
        // Progress beyond the goal is cut off, so 7 of 5 shows as 5/5.
        Write(row, "Text_TaskProgress", $"{Math.Min(task.wFinishCount, task.wTaskObject)}/{task.wTaskObject}");
        for (var i = 0; i < task.GoodsInfo.Length; i++)
        {
            // A row may have fewer slots than the task has entries, and those without a slot are
            // skipped.
            if (row.FindBelow($"Empty_Award_Item_{i}") is not { } slot) continue;
            slot.Active = i < task.wGoodsCount;
            slot.Find("property")!.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"property{task.GoodsInfo[i].dwPropertyID}");
            Write(slot, "number", $"x{Util.NumberChageToWan(task.GoodsInfo[i].lPropertyCount)}");
        }
        var claim = row.Find("Button_GetTaskAward")!;
        // Status 1 can be claimed and 2 has been claimed, which swaps the button for the other
        // object. Any other status shows the button disabled.
        claim.Active = task.cbStatus != 2;
        claim.GetComponent<Button>()!.Interactable = task.cbStatus == 1;
        row.Find("Button_GotTaskAward")!.Active = task.cbStatus == 2;
        Bind(claim, () => Claim(task));
    });

    /// <param name="task">The task to claim, or null for the daily part of the pool.</param>
    private void Claim(tagRecommendTask? task)
    {
        // A claim on the pool sends index 0. In its reply the right side is evaluated before a
        // field is written, so Share still uses the old pool: 1,000 at 5 percent pays 50 and
        // leaves 950.
        Ask<CMD_GP_ActivityResult>(CMD_Send.Reward(Activities.Referral, task?.wTaskIndex ?? 0u, task == null ? PoolClaim : TaskClaim), _ =>
        {
            if (task != null)
            {
                task.cbStatus = 2;
                // The rows are filled again from the changed task, which replaces its button.
                ShowTasks(_data!.RecommendTasks);
            }
            else
            {
                (_data!.i64RecommendPool, _data.bGive) = (_data.i64RecommendPool - Share, true);
                ShowPool();
            }
        });
    }
}
