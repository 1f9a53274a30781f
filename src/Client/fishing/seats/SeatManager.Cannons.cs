/*
 * Applies cannon, wing, VIP and level changes from server messages to the seats. AddMessages
 * registers the handlers, which find the seat by chair or through GetMySelfSeat and then update
 * its SeatItem. Cannon equipment goes through EquipCannon, which shows either a special cannon or
 * a VIP cannon, not both. Changes that concern the player are also written to the shared account
 * data, which later handlers read again.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Changes of cannons, wings and levels.
public partial class SeatManager
{
    /// <summary>
    /// These values are compared with cbEquipType in the server's equipment messages, so they can't
    /// be renumbered on the client alone.
    /// </summary>
    private const byte SpecialCannon = 1;
    private const byte Wing = 2;
    private const byte VipCannon = 3;

    /// <summary>
    /// Sets the complete equipment of a seat, for callers that have all three values at once: a
    /// player's arrival, a user info message and RestoreSeat.
    /// </summary>
    private static void Equip(SeatItem seat, int vipCannon, long gun, long wing)
    {
        Log.Info($"玩家{seat.Name}vip炮台数据：{vipCannon}，特殊炮台数据：{gun}，翅膀数据：{wing}");
        EquipCannon(seat, vipCannon, gun);
        seat.RefreshWingUI(wing);
    }

    private static void EquipCannon(SeatItem seat, int vipCannon, long gun)
    {
        // A special cannon hides the VIP cannon. With vipCannon 3 and gun 0 the seat gets (3, 0);
        // with vipCannon 3 and gun 8 it gets (0, 8).
        seat.RefreshFortUI(gun != 0 ? 0 : vipCannon, gun);
        if (!seat.IsOwn) seat.SetLevel(seat.m_SeatData.m_nBullentMultiple, false);
    }

    /// <summary>Handles the answer to a request for a higher bullet multiple.</summary>
    private void onUpgradeFort(CMD_S_GunLvlResult r)
    {
        // Only the player's own upgrade counts here, and only once a seat is known.
        if (r.dwUserID != Account.m_dwUserID || GetMySelfSeat() is not { } seat) return;
        Log.Info("炮台升级结果");
        // Any result but 0 is a refusal: its text is shown, and balances and multiple stay as they
        // were.
        if (r.nResult != 0)
        {
            GlobalTip.Instance?.ShowFlyGameTips(r.szDescribeString);
            return;
        }
        var data = seat.m_SeatData;
        // The diamonds are replaced by the server's balance, but the coins grow by the award: 500
        // coins and an award of 200 give 700. Handling one answer twice would therefore add the
        // award twice.
        data.m_nDiamond = r.nIngot;
        data.m_nCoinNum += r.nLvlUpAward;
        seat.ShowGetCoinText(r.nLvlUpAward);
        EffectMananger.Show(EffectId.FortUpgrade, new(Define.PointArray[seat.Place], 0), seat.Place);
        seat.UpdateCannonInfor();
        seat.ShowUpgrade(r.nGunMul, r.nLvlUpAward);
        SoundManager.Play(SeaRules.Current.UpgradeSound);
        // The account and the seat both keep the highest selectable multiple, so they are set
        // together.
        Account.nUserGunMul = data.m_nBullentSelectMax = r.nGunMul;
        if (r.nGunMul >= GetMaxBulletMullti()) OfferHigherRoom(r.nGunMul);
    }

    /// <summary>Offers a higher room of the same sea, once the cannon has reached this room's highest multiple.</summary>
    private static void OfferHigherRoom(int multiple)
    {
        ButtonManager.Instance?.FortUpgradeJudge();
        // Takes the first suitable room by wImgID, not by level. The level must lie above the
        // current one and not above HighestLevel, and a room whose top multiple only equals the
        // reached one is left out. Refusal must return null, so a room that would turn the player
        // away isn't offered.
        var higher = HallDataMgr.Instance.m_levelRoom.Values.OrderBy(level => level.wImgID)
            .FirstOrDefault(level => level.wServerLevel > (int)AppConst.gameLevelCurrent && level.wServerLevel <= SeaRules.Current.HighestLevel
                && level.nMaxGunlvl > multiple && new RoomChoice(GameServerKindID.Fish, (GameServerServerLevel)level.wServerLevel).Sea == AppConst.FishType
                && GameFish.FishRoomMain.Refusal(level, Account.m_UserScore, multiple) == null);
        if (higher == null) return;
        GlobalTip.Instance?.ShowMessageBoxOkCanel($"恭喜您升至{multiple}倍炮,可前往更高场,捕获更多奖卷哦",
            () => ButtonManager.Instance?.GoHighLevelRoom((GameServerServerLevel)higher.wServerLevel));
    }

    private void OnReflashBattry(CMD_S_UserGunInfo r)
    {
        if (GetMySelfSeat() is not { } seat) return;
        seat.SetNextMultiple(r);
        var data = seat.m_SeatData;
        Log.Info($"更新炮管 nUserMaxBulletMul:{r.nUserMaxBulletMul} ,i64GunType:{data.Cannon.Gun}");
        // A player who has just arrived gets the multiple from the table's status.
        if (data.m_nPlayerId == 0) return;
        // The selectable maximum follows the server even downwards, while the multiple in use only
        // rises. At multiple 20, a maximum of 50 switches to 50, but a maximum of 10 leaves 20 in
        // use.
        data.m_nBullentSelectMax = r.nUserMaxBulletMul;
        // A better cannon is used immediately, but the stake never drops.
        if (r.nUserMaxBulletMul > data.m_nBullentMultiple) seat.SetLevel(r.nUserMaxBulletMul, true);
        ButtonManager.Instance?.FortUpgradeJudge();
    }

    private void RefreshUserCannonEquip(CMD_S_EquipCannon r)
    {
        // Only putting equipment on is handled; a message with bEquip false changes nothing.
        if (!r.bEquip) return;
        var seat = OfChair(r.wChairID);
        Log.Info($"玩家{seat.Name}设置炮台类型：{r.cbEquipType}，炮台ID：{r.i64EquipValue}");
        switch (r.cbEquipType)
        {
            case SpecialCannon: EquipCannon(seat, 0, r.i64EquipValue); break;
            // For a VIP cannon the equip value is its number. The gun is passed as 0, because any
            // other value would make EquipCannon drop the VIP cannon.
            case VipCannon: EquipCannon(seat, (int)r.i64EquipValue, 0); break;
            case Wing: seat.RefreshWingUI(r.i64EquipValue); break;
        }
    }

    /// <summary>Removes expired equipment from a seat. The player's own is also removed from the account.</summary>
    private void RefreshUserCannonEquipReach(CMD_S_ReachEquipValid r)
    {
        var seat = OfChair(r.wChairID);
        var own = r.wChairID == Account.m_wChairID;
        Log.Info($"装备到期通知 玩家{seat.Name}炮台类型：{r.cbEquipType}，炮台ID：{r.i64EquipValue}，炮台列表：{Account.i64CannonData}");
        switch (r.cbEquipType)
        {
            case Wing:
                // The account keeps its wings as bit flags, and this clears the expired ones: 7
                // without 4 leaves 3. Cannons work the same way below.
                if (own) Account.i64WingData &= ~r.i64EquipValue;
                seat.RemoveWingUI();
                break;
            case SpecialCannon:
                if (own) Account.i64CannonData &= ~r.i64EquipValue;
                // With gun 0 the seat falls back to the VIP cannon that the message names.
                EquipCannon(seat, r.wVipCannonValue, 0);
                break;
        }
    }

    private void UpdateUserInfo(CMD_S_GameUserInfo r)
    {
        var seat = OfChair(r.chairId);
        seat.m_SeatData.m_sUserIcon = r.szUserIcon;
        seat.RequestWxHeadData();
        seat.RequestHeadBorder();
        // The multiple comes before the equipment, because EquipCannon sets the seat's current
        // multiple again for other players.
        seat.SetLevel(r.nDefBulletMul, true);
        Equip(seat, r.wVipCannonValue, r.i64CannonValue, r.i64WingValue);
    }

    /// <summary>Applies the VIP level after a payment, which may have raised it.</summary>
    private void UpdateVipData()
    {
        if (GetMySelfSeat() is not { } seat) return;
        // Must be compared before the next line overwrites the seat's old level.
        var isNew = seat.m_SeatData.m_sVip != Account.m_MemberOrder;
        seat.m_SeatData.m_sVip = Account.m_MemberOrder;
        seat.RequestHeadBorder();
        seat.FillMultiples();
        // The cannon of the VIP level replaces the chosen one only if the level has changed.
        if (isNew && !SeaRules.Current.RemembersCannon) EquipCannon(seat, Account.m_MemberOrder, seat.m_SeatData.Cannon.Gun);
    }

    private void UserLevelUp(CMD_S_GrowLevelUp r)
    {
        Account.dwGrowLevelID = r.nLevel;
        foreach (var goods in r.GoodsInfo) DataManager.Instance?.RefreshPropertyInfo(goods.dwPropertyID, goods.lPropertyCount, false);
        // Ids and counts travel as two parallel arrays, so both must be built from GoodsInfo in
        // the same order.
        SendMsg(new MsgIntArrayInt(RoomMessages.ShowLevelUp, r.nLevel, [.. r.GoodsInfo.Select(goods => (int)goods.dwPropertyID)],
            [.. r.GoodsInfo.Select(goods => goods.lPropertyCount)]));
    }
}
