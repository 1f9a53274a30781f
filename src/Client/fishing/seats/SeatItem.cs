using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>One seat: its player, his money and his cannon. It runs while somebody sits in it.</summary>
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

    /// <summary>On the screen: left top, right top, right bottom, left bottom.</summary>
    public int Place
    {
        get;
        set
        {
            field = value;
            // Below the plates at the top lies the pig, beside those at the bottom the next seat.
            _frame.LocalPosition = IsAtTop ? new Vector3(318, 0, 0) : new Vector3(121, 50, 0);
            if (!IsAtTop) return;

            // What is above a cannon at the bottom is below one at the top.
            foreach (var part in _infor.Children) part.LocalPosition = part.LocalPosition with { Y = -part.LocalPosition.Y };

            // What the player collects lies between the two.
            _card.LocalPosition += new Vector3(value == 0 ? -CardStep : CardStep, 0, 0);
        }
    }

    public bool IsOwn => m_SeatData.m_nPlayerId != 0 && m_SeatData.m_nPlayerId == Account.m_dwUserID;

    public bool IsAtTop => Place < 2;

    private static CAccountData Account => HallDataMgr.Instance.m_accountData;

    /// <summary>Somebody sits down.</summary>
    /// <param name="ismy">The whole table is being filled; only then does the own seat get its controls.</param>
    /// <param name="isReset">The player sat here before: nobody is announced.</param>
    public void OnUserEnter(bool ismy, bool isReset)
    {
        _fort.Active = _infor.Active = true;
        _wait.Active = _card.Active = _arrow.Active = _mask.Active = _lockRing.Active = false;
        _name.Value = m_SeatData.m_sPlayerName;
        _coming = 0;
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

    /// <summary>The card that a press on the cannon opens, and in one sea a frame that stays.</summary>
    private SceneObject[] Heads => SeaRules.Current.ShowsHeads ? [_card, _frame] : [_card];

    /// <summary>A press on the cannon: the own one opens the bag of cannons and wings, another shows who sits there.</summary>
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

    /// <summary>The first player sits here, and the table's rules are known.</summary>
    protected override void OnFirstRun()
    {
        ShowRules();
        UpdateMultiple();
    }

    protected override void OnFrame() => UpdateFollowRotate();

    private SceneObject Part(string path) => Find(path) ?? throw new InvalidOperationException($"\"{Object.Path}\" has no \"{path}\"");

    private T Part<T>(string path)
        where T : class => Part(path).GetComponent<T>() ?? throw new InvalidOperationException($"\"{path}\" of \"{Object.Path}\" has no {typeof(T).Name}");

    /// <summary>Shows the player where he sits.</summary>
    private void PlayArrowAction()
    {
        Tween.KillTarget(_arrow, complete: true);
        _arrow.Active = _mask.Active = true;
        _arrow.TweenJump(_arrow.LocalPosition, 10, 3, 6).Ease(Ease.Linear).OnComplete(() => _arrow.Active = _mask.Active = false);
    }

    /// <summary>A VIP's entry is seen by all.</summary>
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
