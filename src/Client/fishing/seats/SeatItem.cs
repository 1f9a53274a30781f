using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>One of the four seats, with its player, money and cannon. Enabled while the seat is taken.</summary>
public sealed partial class SeatItem : FishRedPackageBase
{
    private const string Infor = "Seat_Infor$1/";
    private const double EntryEffectDelay = 2;
    private const float CardStep = 40;

    private SceneObject _fort = null!;
    private SceneObject _infor = null!;
    private SceneObject _wait = null!;
    private SceneObject _arrow = null!;
    private SceneObject _card = null!;
    private SceneObject _frame = null!;
    private Text _name = null!;

    public SeatPlayerData m_SeatData { get; } = new();

    /// <summary>Position on the screen: 0 top left, 1 top right, 2 bottom right, 3 bottom left.</summary>
    public int Place
    {
        get;
        set
        {
            field = value;
            // The frame is beside the upper plates, because the pig is below them, and above the lower ones, because the next seat is beside them.
            _frame.LocalPosition = IsAtTop ? new Vector3(318, 0, 0) : new Vector3(121, 50, 0);
            if (!IsAtTop) return;

            // The template is made for the lower edge; at the upper edge it is mirrored.
            foreach (var part in _infor.Children) part.LocalPosition = part.LocalPosition with { Y = -part.LocalPosition.Y };

            // Makes room for the player's collected items between the two upper seats.
            _card.LocalPosition += new Vector3(value == 0 ? -CardStep : CardStep, 0, 0);
        }
    }

    public bool IsOwn => m_SeatData.m_nPlayerId != 0 && m_SeatData.m_nPlayerId == Account.m_dwUserID;

    public bool IsAtTop => Place < 2;

    private static CAccountData Account => HallDataMgr.Instance.m_accountData;

    /// <summary>Shows a player who has sat down.</summary>
    /// <param name="ismy">True when the whole table is being filled; only then does the player's own seat get its controls.</param>
    /// <param name="isReset">Whether the player sat here before a reconnect, so that the entry isn't announced again.</param>
    public void OnUserEnter(bool ismy, bool isReset)
    {
        _fort.Active = _infor.Active = true;
        _wait.Active = _card.Active = _arrow.Active = _mask.Active = _lockRing.Active = false;
        _name.Value = m_SeatData.m_sPlayerName;
        _incomingCoins = 0;
        UpdateCannonInfor();
        SetLevel(m_SeatData.m_nBullentMultiple, true);
        RequestWxHeadData();
        RequestHeadBorder();

        var own = ismy && IsOwn;
        ShowControls(own);
        if (own) PlayArrowAction();
        if (own) NoMoneyTip?.GetBelow<Button>()?.Decide(true);
        Enabled = true;
        if (m_SeatData.m_sVip > 2 && !isReset && (own || !ismy)) Announce();
    }

    public void OnUserExit()
    {
        _fort.Active = _infor.Active = _arrow.Active = _mask.Active = false;
        _wait.Active = true;
        Enabled = false;
        HideShootLine();
        SendMsg(new MsgFishLock(RoomMessages.FishMarked, m_SeatData.m_nLockFish, m_SeatData.m_nChairId, false));
        YuLeiStatue(false, 0);
        ShowUnderWater(false);
        ShowBoxCardAnimation(false);
        Part(Infor + "RandomRoll$2").Active = false;
        ChangeRageEffect(false);
        _scatter.Active = false;
        RotateCannon(IsAtTop ? 270 : 90);
    }

    public void SeatItemReset()
    {
        OnUserExit();
        m_SeatData.Reset();
    }

    public void RequestWxHeadData()
    {
        foreach (var place in Heads) WebImageDataMgr.Instance.ShowHead(place.Find("Image_PlayerHead$3")?.GetComponent<Image>(), m_SeatData.m_sUserIcon);
    }

    public void RequestHeadBorder()
    {
        foreach (var place in Heads)
            if (place.Find("Image_PlayerHeadBorder$3") is { } border)
                ResourceFactory.LoadVipBorder(m_SeatData.m_sVip, border, (int)(border.Size.X * 1.5f), (int)(border.Size.Y * 1.5f));
    }

    /// <summary>Places that show the player's picture: the card that opens on a press, and in the 3D room a permanent frame.</summary>
    private SceneObject[] Heads => SeaRules.Current.ShowsHeads ? [_card, _frame] : [_card];

    /// <summary>Handles a press on the cannon: opens the player's bag of cannons, or another player's card.</summary>
    public void OnBtnFort()
    {
        if (IsOwn) SendButtonManagerShowChangFort();
        else ShowOrHidePlayerInfo(!_card.Active);
    }

    public void ShowOrHidePlayerInfo(bool flag)
    {
        _card.Active = flag;
        if (!flag) return;
        Write("PlayerNick$3", m_SeatData.m_sPlayerName);
        Write("Playermulti$3", $"炮 等 级：{m_SeatData.m_nBullentMultiple}");
        Write("VipBg$3/VipLevel$4", $"{m_SeatData.m_sVip}");

        void Write(string place, string text) => _card.Find(place)!.GetComponent<Text>()!.Value = text;
    }

    public void SendButtonManagerShowChangFort() => Dialogs.Open<CannonWingBagDialog>();

    protected override void OnCreated()
    {
        _fort = Part("Seat_Fort$1");
        _infor = Part("Seat_Infor$1");
        _wait = Part("Seat_Wait$1");
        _arrow = Part(Infor + "Image_SeatArrow$2");
        _card = Part(Infor + "PlayerInfo$2");
        _frame = Part(Infor + "Frame_n");
        _frame.Active = SeaRules.Current.ShowsHeads;
        _name = Part<Text>(Infor + "Holon$2/Text_SeatName_n");
        FindCannon();
        FindMoney();
        FindMultiples();
        Part<Button>(Infor + "Button_fort$2").Clicked += OnBtnFort;
        _card.GetComponent<Button>()!.Clicked += () => ShowOrHidePlayerInfo(false);
    }

    /// <summary>Runs when the first player sits down, since the table's rules are known by then.</summary>
    protected override void OnFirstRun()
    {
        ShowRules();
        UpdateMultiple();
    }

    protected override void OnFrame() => UpdateFollowRotate();

    private SceneObject Part(string path) => Find(path) ?? throw new InvalidOperationException($"\"{Object.Path}\" has no \"{path}\"");

    private T Part<T>(string path)
        where T : class => Part(path).GetComponent<T>() ?? throw new InvalidOperationException($"\"{path}\" of \"{Object.Path}\" has no {typeof(T).Name}");

    /// <summary>Shows players which seat is theirs.</summary>
    private void PlayArrowAction()
    {
        Tween.KillTarget(_arrow, complete: true);
        _arrow.Active = _mask.Active = true;
        _arrow.TweenJump(_arrow.LocalPosition, 10, 3, 6).Ease(Ease.Linear).OnComplete(() => _arrow.Active = _mask.Active = false);
    }

    /// <summary>Announces the arrival of a VIP to the table.</summary>
    private void Announce()
    {
        var data = m_SeatData;
        if (data.m_sVip >= Define.VipEffectLevel)
            SendMsg(new Msg<int, int, string, string>(RoomMessages.ShowNobleEnters, Place, data.m_sVip, data.m_sPlayerName, data.m_sUserIcon));
        var player = data.m_nPlayerId;
        Tween.After(EntryEffectDelay, () =>
        {
            if (data.m_nPlayerId != player) return;
            RoomMessages.ShowVipEnters.Send(Place, data.m_sVip);
            SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[1]}");
        }, realTime: true, this);
    }
}
