/*
 * Lists up to two gifts, each with up to five goods and a mark for its status. Nothing is changed
 * locally after a claim: a new noble level, a successful claim and a refusal all lead to a new
 * request, and RefreshActivityInfo redraws the rows from the answer.
 */
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Gifts for the time spent in the game today.</summary>
public sealed class OnLineAwardDialog() : ServicePanel("Empty_WF_Bg")
{
    private const int Rows = 2;
    private const int Places = 5;

    /// <summary>Loads the gifts again at a new noble level, because they depend on it.</summary>
    protected override void OnFirstRun() => Follow(() => Me.m_MemberOrder, SendLoadActivity);

    private void SendLoadActivity() => AskForPage<CMD_GP_SendActivityUserInfo>(new CMD_GP_LoadActivityUserInfo { wActivityID = Activities.OnlinePresent }, RefreshActivityInfo);

    private void RefreshActivityInfo(CMD_GP_SendActivityUserInfo info)
    {
        // An answer without this part leaves the page as it was.
        if (info.OnlinePre is not { } state) return;
        Write("Empty_WFOA_Time", $"活动时间：{state.szStartTime} ~ {state.szEndTime}");
        for (var i = 0; i < Rows; i++)
        {
            if (GetHolon($"Empty_WFOA_Item{i + 1}") is not { } row) continue;
            // A blank description marks an unused row, which is hidden and not filled.
            row.Active = !string.IsNullOrWhiteSpace(state.szDescription[i]);
            if (!row.Active) continue;
            row.Find("title")!.GetComponent<Text>()!.Value = state.szDescription[i];
            // The position in this array is the status value: 0 shows btn_noget, 1 btn_get and 2
            // btn_have. Reordering the names would show the wrong mark.
            foreach (var (status, mark) in new[] { "btn_noget", "btn_get", "btn_have" }.Index()) row.Find(mark)!.Active = state.cbGiveStatus[i] == status;
            // A local of this pass, so each row's click handler sends its own award type. A
            // handler that read i would see its value after the loop.
            var kind = state.cbAwardType[i];
            Bind(row.Find("btn_get"), () => ADBGetAward(kind));
            for (var place = 0; place < Places; place++)
            {
                var goods = state.GoodsInfo[i, place];
                var (picture, number) = (row.Find($"pro{place + 1}")!, row.Find($"pronumber{place + 1}")!);
                // A place without goods hides both its picture and its number, because the row may
                // still show goods from an earlier answer.
                picture.Active = number.Active = goods.lPropertyCount > 0;
                if (!picture.Active) continue;
                picture.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"property{goods.dwPropertyID}");
                number.GetComponent<Text>()!.Value = $"{goods.lPropertyCount}";
            }
        }
    }

    protected override void OnRefused() => LoadPageAgain();

    private void ADBGetAward(byte kind) =>
        Ask<CMD_GP_ActivityResult>(new CMD_GP_ActivityReward { wActivityID = Activities.OnlinePresent, dwFinishInfo = kind }, _ => LoadPageAgain());
}
