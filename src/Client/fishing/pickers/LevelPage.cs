/*
 * Fills a page of level cards from the room list and turns a press into an entry request.
 * Subclasses supply the control names, the map from card number to level, and the rules for
 * locking a card or refusing a player. OnCreated wires the buttons and hands UpdateUserInfo and
 * RefreshUI to Follow, while OnEnabled replays the creatures' entrances. Player and room data are
 * read from HallDataMgr at each use, so the page keeps no copy of them.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_Server_List;

namespace Client.Fishing.Pickers;

/// <summary>Page with the levels of a fishing game as cards, which show conditions and the number of players online.</summary>
public abstract class LevelPage : FishRoomBase
{
    private static readonly Color Locked = new(128, 128, 128);

    private protected abstract RoomControls Controls { get; }

    /// <summary>Level of each card, by the number in the card's name.</summary>
    protected abstract IReadOnlyDictionary<int, GameServerServerLevel> Levels { get; }

    protected static CAccountData Account => HallDataMgr.Instance.m_accountData;

    /// <summary>Enters the level, or shows the player why that isn't possible.</summary>
    public void onClickEnterGame(GameServerServerLevel level)
    {
        // The refusal is worked out again at the press, because a locked card only disables its
        // own button and the quick start comes here without one.
        if (Find(level) is not { } room) GlobalTip.Instance?.ShowErrorTip("服务器未开启！");
        else if (Refusal(room) is { } reason) GlobalTip.Instance?.ShowErrorTip(reason);
        else RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, level));
    }

    /// <summary>Why the player may not enter, or null.</summary>
    protected abstract string? Refusal(tagGameServerLevel room);

    /// <summary>Whether the card can be pressed.</summary>
    protected virtual bool IsUnlocked(tagGameServerLevel room) => true;

    /// <summary>
    /// An override has to call this base method, or the page has neither working buttons nor
    /// refreshed cards.
    /// </summary>
    protected override void OnCreated()
    {
        // Pages of other rooms have controls of the same names, and each page must find its own.
        AddBehaviour();
        Follow(UpdateUserInfo);
        Follow(RefreshUI);
        foreach (var (card, level) in Levels) AddButtonListenser($"FishRoom_Btn_{card}", () => onClickEnterGame(level));
        AddButtonListenser(Controls.Back, OnClickBack);
        AddButtonListenser(Controls.AddCoin, () => OpenPanel(0));
        AddButtonListenser(Controls.AddDiamond, () => OpenPanel(0));
        AddButtonListenser(Controls.Exchange, () => OpenPanel(36));
        AddButtonListenser(Controls.Centre, () => OpenPanel(10));
    }

    protected override void OnEnabled()
    {
        EnterAni();
    }

    protected static void OpenPanel(int panel) => Dialogs.Open((HallButtonClick)panel);

    private static void OnClickBack() => ViewMessages.ExitRoom.Send();

    /// <summary>
    /// The room list is keyed by the level's number divided by 1000, remainder dropped: 3000 and
    /// 3999 would both look up key 3. Null means that the list has no such room.
    /// </summary>
    protected static tagGameServerLevel? Find(GameServerServerLevel level) => HallDataMgr.Instance.m_levelRoom.GetValueOrDefault((ushort)((int)level / 1000));

    private void UpdateUserInfo()
    {
        WebImageDataMgr.Instance.ShowHead(GetUIComponent<Image>("Image_PlayerHead_Room"), Account.m_pUserIcon);
        Write(Controls.Name, TextLayout.Escape(Account.m_pNickName));
        Write(Controls.Diamond, $"{Account.m_Ingot}");
        Write(Controls.Coin, $"{Account.m_UserScore}");
        Write(Controls.Award, $"{Account.m_RedPackage:0.00}");
        Write(Controls.Vip, $"贵族{Account.m_MemberOrder}");
        if (GetHolon(Controls.Border) is { } border && Account.m_pUserIcon != "") ResourceFactory.LoadVipBorder(Account.m_MemberOrder, border, 80, 80);
    }

    // ---- cards

    /// <summary>Plays the entrance of each card's creature, then shows the card's texts.</summary>
    private void EnterAni()
    {
        foreach (var card in Levels.Keys)
        {
            // A card without a creature is skipped before its texts are hidden, since no animation
            // would end to show them again.
            if (GetUIComponent<Skeleton>($"FishRoom_Skelda_{card}") is not { } creature) continue;
            var info = GetHolon($"FishRoom_Btn_{card}")?.Find("ShowInfo");
            info?.Active = false;
            creature.Play("animation1", whenComplete: () =>
            {
                info?.Active = true;
                creature.Play("animation", loop: true);
            });
        }
    }

    private void RefreshUI()
    {
        // A card whose room is not in the list is left as it was, and pressing it then gives the
        // error in onClickEnterGame.
        foreach (var (card, level) in Levels)
            if (Find(level) is { } room) RefreshCard(card, room);
    }

    private void RefreshCard(int card, tagGameServerLevel room)
    {
        var open = IsUnlocked(room);
        Write($"FishRoom_BtnName_{card}", room.szModeName);
        Write($"FishRoom_BtnOnline_{card}", $"在线人数：{room.dwOnLineCount}");
        Write($"FishRoom_BtnMulti_{card}", $"{room.nMinGunlvl}-{Util.NumberChageToWan(room.nMaxGunlvl)}倍");
        Write($"FishRoom_BtnLockTxt_{card}", $"{room.nMinGunlvl}倍炮解锁");
        Write($"FishRoom_BtnLimit_{card}", LimitText(room.i64MinEnterScore, room.i64MaxEnterScore));
        // The lock and its text take turns with the multiples and the gold limit, so a card shows
        // one pair or the other.
        Show("FishRoom_BtnLock_", !open);
        Show("FishRoom_BtnLockTxt_", !open);
        Show("FishRoom_BtnMulti_", open);
        Show("FishRoom_BtnLimit_", open);
        GetUIComponent<Button>($"FishRoom_Btn_{card}")?.Interactable = open;
        GetUIComponent<Skeleton>($"FishRoom_Skelda_{card}")?.Color = open ? Color.White : Locked;

        // The card number is appended here, so the part must end in an underscore:
        // "FishRoom_BtnLock_" and 3 give "FishRoom_BtnLock_3".
        void Show(string part, bool on) => GetHolon(part + card)?.Active = on;
    }

    /// <summary>
    /// A bound of zero counts as absent: (1000, 0) names only the minimum and (0, 5000) only the
    /// maximum. Two positive bounds give a range, as does any pair with a negative number.
    /// </summary>
    internal static string LimitText(long min, long max) => (min, max) switch
    {
        (0, 0) => "无金币限制",
        ( > 0, 0) => $"({Util.NumberChageToWan(min)}金币以上)",
        (0, > 0) => $"({Util.NumberChageToWan(max)}金币以下)",
        _ => $"{Util.NumberChageToWan(min)}~{Util.NumberChageToWan(max)}金币",
    };
}
