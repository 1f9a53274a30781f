using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Cannon upgrades: a card with the next one, and a page with those that follow. Also the page of VIP cannons.
public partial class ButtonManager
{
    private const string NextCannon = "Button_FortUpgrade";

    private OfferCard? _cannonCard;
    private SceneObject? FortUpgradePageObj;
    private SceneObject? FortVipChange;

    /// <summary>Data of the player's seat while the cannon can be upgraded, otherwise null.</summary>
    private static SeatPlayerData? Upgradable =>
        SeatManager.Instance?.HaveUpgradeMax() != true && OwnSeat?.m_SeatData is { nNextPrice: [_, ..] } data ? data : null;

    /// <summary>Updates the upgrade card and its page after the server has sent the next cannons.</summary>
    public void FortUpgradeJudge()
    {
        var open = Config?.nGameType == 1 && SeatManager.Instance?.HaveUpgradeMax() != true;
        Enable(NextCannon, open);
        GetUIComponent<Image>(NextCannon)?.CatchesTouches = open;
        Show("FortUpgrade_bg", open);
        ShowDiamonds();
        FillFortUpgradePage();
    }

    /// <summary>Buys the next upgrade. Only the server knows which one that is, so a second request waits for the first answer.</summary>
    public void OnClickFortUpgrade()
    {
        if (SeatManager.Instance?.HaveUpgradeMax() == true)
        {
            GlobalTip.Instance?.ShowErrorTip("您当前的炮台倍数已经是最大，不用升级。");
            return;
        }
        playUpgradeSound = true;
        Log.Info("炮台升级按钮");
        AskBy(NextCannon, TableRequests.RaiseCannon.Of());
        _cannonCard?.Slide(false);
        HideFortUpgradePage();
    }

    private void OnCannonUpgraded(CMD_S_GunLvlResult result)
    {
        if (result.dwUserID == Data.m_accountData.m_dwUserID) FortUpgradeJudge();
    }

    /// <summary>Opens the hall's page of VIP levels. Boss rooms don't offer it.</summary>
    public void ShowHallVip()
    {
        if (Config?.nGameType == BossRoom)
        {
            GlobalTip.Instance?.ShowErrorTip("本场不能购买。");
        }
        else
        {
            Dialogs.Open(HallButtonClick.Vip);
        }
    }

    private void InitFortUpgrade()
    {
        _cannonCard = CardOf("FortUpgrade_bg");
        Bind(NextCannon, () =>
        {
            if (_cannonCard is { IsOut: true }) _cannonCard.Slide(false);
            else ShowFortUpgrade();
        });
        Bind("FortUpgrade_bg", OnClickFortUpgrade);
    }

    private OfferCard? CardOf(string name)
    {
        Enable(name, false);
        return GetHolon(name) is { } card ? new OfferCard(card) : null;
    }

    /// <summary>Ignores an offer during an upgrade, because the one after it isn't known yet. The server repeats the offer.</summary>
    private void OnUpgradeOffered()
    {
        if (IsAsking(NextCannon)) return;
        if (playUpgradeSound && SeatManager.Instance?.HaveUpgradeMax() != true)
        {
            playUpgradeSound = false;
            SoundManager.Play("fish_sound1/cannon");
        }
        ShowFortUpgrade();
    }

    private void ShowFortUpgrade()
    {
        if (Config == null)
        {
            Log.Error("没有配置！无法升级");
            return;
        }
        if (Upgradable == null) return;
        ShowDiamonds();
        _cannonCard?.Slide(true);
    }

    /// <summary>Updates the card: the next multiple, the gold that comes with it, its price, and the player's diamonds.</summary>
    public void ShowDiamonds()
    {
        if (_cannonCard?.Object is not { } card || Upgradable is not { } data) return;
        var price = data.nNextPrice[0];
        Say(card, "num_txt", $"{data.nNextBulletMul[0]}");
        Say(card, "award_txt", data.nNextAward is [> 0 and var gold, ..] ? $"送{SeatItem.InCoins(gold)}金币" : "");
        Say(card, "progress_txt", $"{data.m_nDiamond}/{price}");
        card.Find("progress")!.GetComponent<Image>()!.FillAmount = Part(data.m_nDiamond, price);
    }

    private static void Say(SceneObject place, string part, string text) => place.Find(part)!.GetComponent<Text>()!.Value = text;

    // ---- pages

    /// <summary>Opens the page with the next upgrades and their prices in diamonds.</summary>
    private void ShowFortUpgradePage()
    {
        if (FortUpgradePageObj.Lives() || Upgradable == null) return;
        FortUpgradePageObj = OpenPage("Empty_FortUpgrade", HideFortUpgradePage);
        if (FortUpgradePageObj?.Find("bg/item_2/Button_no") is not { } buy) return;
        buy.GetComponent<Button>()!.Clicked += OnClickFortUpgrade;
        FillFortUpgradePage();
    }

    private void FillFortUpgradePage()
    {
        if (!FortUpgradePageObj.Lives() || FortUpgradePageObj?.Find("bg") is not { } page || Upgradable is not { } data) return;
        Say(page, "item_1/Text", $"解锁{data.m_nBullentSelectMax}倍炮");
        for (var i = 0; i < 3; i++)
        {
            Say(page, $"item_{i + 2}/Text", $"解锁{Known(data.nNextBulletMul[i])}倍炮");
            Say(page, $"item_{i + 2}/Button_no/price", Known(data.nNextPrice[i]));
        }

        static string Known(int number) => number == 0 ? "???" : $"{number}";
    }

    private void HideFortUpgradePage() => FortUpgradePageObj?.Destroy();

    private void ShowFortVipChange()
    {
        if (FortVipChange.Lives() || OwnSeat?.m_SeatData is not { } data) return;
        FortVipChange = OpenPage("Empty_FortChange", HideFortVipChange);
        if (FortVipChange?.Find("bg/scroll/Viewport/Content") is not { } list) return;
        for (var level = 0; level < Data.m_memberParameter?.wMemberCount - 1; level++)
        {
            var item = Bundles.Template("fish_redpackage_prefab/Empty_FortChangeItem.prefab").Clone(list);
            Picture(item, "title", $"{level}");
            Picture(item, "pao", $"{level}-3");
            Picture(item, "pao_bg", $"paotai_bgV{(level < 10 ? 0 : level)}");
            var chosen = level;
            Offer(item, data.m_sVip >= level, data.Cannon == new Cannon(0, level), () => ChangeFortUI(chosen, 0));
        }
        foreach (var (bit, cannon) in Define.SpecialGunValue)
        {
            if ((Data.m_accountData.i64CannonData & bit) == 0) continue;
            var item = Bundles.Template("fish_redpackage_prefab/Empty_SpecialFortChangeItem.prefab").Clone(list);
            Say(item, "title", ConnonConfig.Of(cannon).name);
            item.Find("pao")!.GetComponent<Image>()!.Sprite = GetButtonManagerSprite($"{cannon}") ?? Hall.Hall.Instance?.GetHallAtlas($"property{cannon}");
            Offer(item, true, data.Cannon.Gun == bit, () => ChangeFortUI(data.Cannon.Level, bit));
        }
    }

    private void HideFortVipChange() => FortVipChange?.Destroy();

    private void Picture(SceneObject item, string part, string sprite)
    {
        var image = item.Find(part)!.GetComponent<Image>()!;
        image.Sprite = GetButtonManagerSprite(sprite);
        image.SetNativeSize();
    }

    /// <summary>Shows whether a cannon is in use, can be chosen, or isn't owned yet.</summary>
    private void Offer(SceneObject item, bool isOwned, bool isUsed, Action putOn)
    {
        item.Find("lock")!.Active = item.Find("get")!.Active = !isOwned;
        item.Find("ing")!.Active = isUsed;
        item.Find("zb")!.Active = isOwned && !isUsed;
        item.Find("get")!.GetComponent<Button>()!.Clicked += ShowHallVip;
        item.Find("zb")!.GetComponent<Button>()!.Clicked += putOn;
    }

    private void ChangeFortUI(int index, long i64GunType)
    {
        if (OwnSeat?.WanNengPao == true)
        {
            Log.Error("万能炮状态禁止切换炮台皮肤");
            return;
        }
        SoundManager.Play(SeaRules.Current.CannonSound);
        SendMsg(i64GunType != 0 ? TableRequests.Wear.Of(1, i64GunType) : TableRequests.Wear.Of(3, index));
        HideFortVipChange();
    }

    /// <summary>Opens a page in front of all other controls.</summary>
    private SceneObject? OpenPage(string template, Action close)
    {
        SceneObject? page = null;
        ResourceFactory.LoadRes(true, "fish_redpackage_prefab", template + ".prefab", value =>
        {
            if (value is not [SceneObject found]) return;
            page = Util.Instantiate(found);
            page.SetParent(Find("content"), keepWorld: false);
            page.Find("bg/close")!.GetComponent<Button>()!.Clicked += close;
        });
        return page;
    }
}
