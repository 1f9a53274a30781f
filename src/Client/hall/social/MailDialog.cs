using Client.Framework;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The player's mail: reading letters, taking gifts and deleting letters. The letters are stored on the server.</summary>
public sealed class MailDialog() : ServicePanel("Panel_Mail")
{
    private tagEmailItem[] m_emailListData = [];
    private int m_nCurSelectMailID = -1;

    /// <summary>Row of the selected letter.</summary>
    private SceneObject? LastObj;

    public void OnClickGetGift() => Change(HallSoundType.Click, new CMD_GP_ReciveEmailAdjunct { dwEmailID = (uint)m_nCurSelectMailID });

    public void OnClickDelete() => Change(HallSoundType.Close, new CMD_GP_RemoveEmailItem { dwEmailID = (uint)m_nCurSelectMailID });

    public void OnClickGetAll() => Change(HallSoundType.Click, new CMD_GP_ReciveEmailAdjunctAll());

    public void OnClickDeleteAll() => Change(HallSoundType.Click, new CMD_GP_RemoveEmailAll());

    protected override void OnCreated()
    {
        base.OnCreated();
        // A new letter is shown at once only in an empty list. In others, it would move the rows under the player's mouse.
        On(HallMessages.LettersWait, () =>
        {
            if (GetHolon("Empty_NoMail") is { Active: true }) LoadPageAgain();
        });
    }

    protected override void OnFirstRun()
    {
        foreach (var forAll in new[] { "Empty_MN_GetAll", "Empty_MN_DeleteAll" }) GetUIComponent<Button>(forAll)?.Interactable = false;
        ShowActions(false, false);
        RequestRecord();
    }

    /// <summary>Asks whether letters are waiting, for the mark in the hall.</summary>
    protected override void OnClosing() => HallSession.Instance.Ask(new CMD_GP_RealTimeNotice());

    private void RequestRecord() => AskForPage<CMD_GP_QueryEmailListResult>(new CMD_GP_QueryEmailList(), list =>
    {
        m_emailListData = list.EmailItem;
        UpdateMailList();
    });

    private void Change(HallSoundType sound, Record request)
    {
        CallBackHallSound?.Invoke(sound);
        Ask(request, (_, award) =>
        {
            // The first letter is read next.
            m_nCurSelectMailID = -1;
            // The sign of a list that loads would cover the award. Without an award, it warns that the rows will move.
            if (award.IsEmpty) RequestRecord();
            else LoadPageAgain();
            award.Show();
        });
    }

    private void UpdateMailList()
    {
        var rows = GetHolon("Empty_MN_ScrollViewCon");
        Util.ClearChild(rows);
        GetHolon("Empty_NoMail")?.Active = m_emailListData.Length == 0;
        GetUIComponent<Button>("Empty_MN_DeleteAll")?.Interactable = m_emailListData.Length > 0;
        foreach (var mail in m_emailListData)
        {
            var row = Bundles.Template("hall_prefab/Empty_Mail_Item.prefab").Clone(rows);
            Write(row, "Title", mail.EmailTitle);
            Write(row, "Time", mail.szCreateDate);
            row.Find("Gift")?.Active = mail.EmailAdjunct;
            row.Find("New")?.Active = !mail.Seeing;
            Bind(row, () => Select(mail, row));
            if (mail.EmailAdjunct) GetUIComponent<Button>("Empty_MN_GetAll")?.Interactable = true;
        }
        if (m_emailListData.Length > 0)
        {
            var open = Array.FindIndex(m_emailListData, mail => mail.EmailID == m_nCurSelectMailID);
            if (open < 0)
            {
                open = 0;
                rows!.GetAbove<ScrollView>()?.ToTop();
            }
            Select(m_emailListData[open], rows!.Children[open], isAside: GlobalTip.IsAwardOpen);
            return;
        }
        m_nCurSelectMailID = -1;
        Write("Empty_MN_Content_Title", "暂无消息");
        Write("Empty_MN_Content_Time", "");
        Write("Empty_MN_Content_Txt", "");
        Util.ClearChild(GetHolon("Empty_MN_Content_Procon"));
        ShowActions(false, false);
        GetUIComponent<Button>("Empty_MN_GetAll")?.Interactable = false;
    }

    /// <param name="isAside">Whether the letter is loaded without a loading sign, which would cover the award of the letter before it.</param>
    private void Select(tagEmailItem mail, SceneObject row, bool isAside = false)
    {
        Rows.Choose(ref LastObj, row);
        m_nCurSelectMailID = mail.EmailID;
        mail.Seeing = true;
        row.Find("New")?.Active = false;
        var question = new CMD_GP_QueryEmailItem { dwEmailID = (uint)mail.EmailID };
        if (isAside)
        {
            // The buttons would act on this letter while the one before it is still shown.
            ShowActions(false, false);
            AskAside<CMD_GP_QueryEmailItemResult>(question, Read, Miss);
        }
        else Ask<CMD_GP_QueryEmailItemResult>(question, Read, Miss);

        void Read(CMD_GP_QueryEmailItemResult letter)
        {
            if (letter.EmailID == m_nCurSelectMailID) ShowMailItemContent(letter);
        }

        // The letter before it stays, but without buttons. The row can be pressed again.
        void Miss()
        {
            if (mail.EmailID != m_nCurSelectMailID) return;
            ShowActions(false, false);
            LastObj?.GetComponent<Button>()?.Interactable = true;
        }
    }

    private void ShowMailItemContent(CMD_GP_QueryEmailItemResult mail)
    {
        Write("Empty_MN_Content_Title", mail.EmailTitle);
        Write("Empty_MN_Content_Time", mail.szCreateDate);
        Write("Empty_MN_Content_Txt", mail.EmailContent);
        ShowActions(mail.EmailAdjunct, !mail.EmailAdjunct);
        Util.ClearChild(GetHolon("Empty_MN_Content_Procon"));
        if (!mail.EmailAdjunct) return;
        switch (mail.cbGift)
        {
            case 0 when mail.GamePropertyID > 0:
                AddIcon("Empty_Mail_Item2", mail.GamePropertyID, CustomNum.StringNumber2(mail.GamePropertyCount));
                break;
            case 1:
                foreach (var goods in mail.Goods) AddIcon("Empty_Mail_Item2", goods.dwPropertyID, CustomNum.StringNumber2(goods.lPropertyCount));
                break;
            case 2:
                RefreshCannonAndWing(mail.EquipInfo);
                break;
        }
    }

    /// <summary>Shows a cannon, a pair of wings or a rune. Equipment that this version doesn't know has no picture, but can be taken.</summary>
    private void RefreshCannonAndWing(tagEquipInfo item)
    {
        var id = Define.EquipmentOf(item.cbEquipType, item.i64EquipValue);
        if (id == 0) return;
        var isFragment = item.cbFragment == 1;
        var icon = AddIcon("Empty_Mail_Item2_Fragment", id, isFragment ? $"{item.wFragmentCount}" : item.wFragmentCount > 0 ? $"{item.wFragmentCount}天" : "永久");
        icon.Find("Fragment")?.Active = isFragment;
    }

    private SceneObject AddIcon(string template, int id, string count)
    {
        var icon = Bundles.Template($"hall_prefab/{template}.prefab").Clone(GetHolon("Empty_MN_Content_Procon"));
        SetIcon(icon, Hall.Instance?.GetHallAtlas($"property{id}"));
        Write(icon, "Text_Count", count);
        return icon;
    }

    private void ShowActions(bool take, bool delete)
    {
        GetHolon("Empty_MN_Content_Get")?.Active = take;
        GetHolon("Empty_MN_Content_Delete")?.Active = delete;
    }
}
