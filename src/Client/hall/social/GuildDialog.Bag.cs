using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

// The guild's bag. Members put torpedoes in, and the leader takes them out.
public sealed partial class GuildDialog
{
    private const int Deposited = 10;
    private const int TakenOne = 20;
    private const int TakenAll = 21;

    /// <summary>Items in the guild's bag that nobody has taken yet.</summary>
    private List<tagClubPropInfo> _bag = [];

    /// <summary>ID of the deposit that the leader has requested last.</summary>
    private uint withdrawn;

    /// <summary>The torpedo that a member has selected to give away.</summary>
    private int idDeposit = -1;

    public void OnClickWithdrawAll() => Change(all: 1);

    public void OnClickOpenDeposit()
    {
        ShowPart("Empty_Deposit", true);
        UpdateDepositUI();
    }

    public void OnClickExitDeposit()
    {
        CallBackHallSound?.Invoke(HallSoundType.Close);
        ShowPart("Empty_Deposit", false);
    }

    public void OnClickDeposit()
    {
        if (idDeposit < 0) GlobalTip.Instance?.ShowFlyTips("请先选择鱼雷");
        else if (!int.TryParse(GetUIComponent<InputField>("InputField_DepositNum")?.Value, out var count)) GlobalTip.Instance?.ShowFlyTips("无效的数字");
        else Change(item: (uint)idDeposit, count: (uint)count);
    }

    public void OnClickBagAccpetRecord() => Dialogs.Open<GuilBagRecordDialog>();

    private void AddBag()
    {
        On(HallMessages.GuildBagChanged, QueryBag);
        On(HallMessages.GuildBag, list =>
        {
            if (list.cbStatus != 0) return;
            HideRetry();
            _bag = [.. list.ClubPropInfo.Where(item => item.dwGetUserID == 0)];
            UpdateGuildBagUI();
        });
        On(HallMessages.GuildBagDone, m => Recevie_Guild_BagItemOperation(m.lErrorCode));
        On(HallMessages.GuildBagEmptied, Recevie_Guild_BagRecordClear);
    }

    /// <summary>Loads the bag. The text about an empty bag is hidden until the answer.</summary>
    private void QueryBag()
    {
        GetHolon("Text_NoBagItem")?.Active = false;
        AskForPage(new CMD_GC_ClubProp { dwClubID = Guild.userClubInfo.dwClubID }, isAside: true);
    }

    /// <summary>Takes a deposit or everything out of the bag. Without either, puts an item in.</summary>
    private void Change(uint deposit = 0, uint item = 0, uint count = 0, byte all = 0) =>
        Ask(new CMD_GC_ClubPropOperate { dwUniqueID = deposit, dwClubID = Guild.userClubInfo.dwClubID, dwPropID = item, dwPropCount = count, cbStatus = all });

    private void Recevie_Guild_BagItemOperation(int code)
    {
        switch (code)
        {
            case TakenAll:
                Recevie_Guild_BagRecordClear();
                break;
            case TakenOne:
                _bag.RemoveAll(item => item.dwUniqueID == withdrawn);
                UpdateGuildBagUI();
                break;
            case Deposited:
                QueryBag();
                UpdateDepositUI();
                // Another kind may be selected now: a double click would give it away, too.
                Dialogs.RestAfterClosing();
                break;
        }
    }

    private void Recevie_Guild_BagRecordClear()
    {
        _bag.Clear();
        UpdateGuildBagUI();
    }

    private void UpdateGuildBagUI()
    {
        GetHolon("Text_NoBagItem")?.Active = _bag.Count == 0;
        Rows.Fill(GetUIComponent<ScrollView>("ScrollView_Bag")?.Content, _bag, (row, item) =>
        {
            SetIcon(row, BagItem.Icon((int)item.dwPropID));
            Write(row, "Text_Item", $"{BagItem.Name((int)item.dwPropID)}{item.dwPropCount}");
            Write(row, "Text_Who", item.szGiveNickName);
            Write(row, "Text_Time", $"{Util.FormUnixTime(item.dwCreateDate):yyyy/MM/dd HH:mm:ss}");
            row.Find("Take")?.Active = Guild.IsBoss;
            row.GetComponent<Button>()?.Enabled = Guild.IsBoss;
            Bind(row, () =>
            {
                withdrawn = item.dwUniqueID;
                Change(item.dwUniqueID, item.dwPropID, item.dwPropCount);
            });
        });
        ShowTips();
    }

    /// <summary>Lists the player's torpedoes, the weakest first. One of them is always selected.</summary>
    private void UpdateDepositUI()
    {
        var torpedoes = HallDataMgr.Instance.m_bag.Where(item => item.Value > 0 && BoomConfig.IsBoom(item.Key)).ToList();
        if (!torpedoes.Exists(item => item.Key == idDeposit)) idDeposit = torpedoes.Count == 0 ? -1 : torpedoes[0].Key;
        foreach (var (i, slot) in GetHolon("Panel_Grid_Content_Bag")!.Children.Index())
        {
            var icon = slot.Find("Empty_ItemIcon")!;
            var toggle = icon.GetComponent<Toggle>()!;
            toggle.ClearChanged();
            icon.Active = i < torpedoes.Count;
            slot.Find("Empty_ItemIconNotHave")!.Active = i >= torpedoes.Count;
            if (i >= torpedoes.Count) continue;
            var (id, count) = torpedoes[i];
            SetIcon(icon, BagItem.Icon(id));
            Write(icon, "Text", $"{count}");
            toggle.IsOn = id == idDeposit;
            toggle.Changed += on =>
            {
                if (on) idDeposit = id;
            };
        }
    }
}
