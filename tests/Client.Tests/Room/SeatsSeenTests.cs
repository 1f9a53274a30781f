/*
 * Plays eight-odd kinds of table events as short written stories against a client and a server,
 * and checks what appears at each seat. Every story starts from the same table: the own player
 * sits on chair 2, and three neighbours with different names, gold and ranks are announced on the
 * others. A story then mixes messages to the client, clicks and pauses with lines that say what
 * must be shown, heard or gone. Chairs 0 to 3 are the seats at the left top, right top, right
 * bottom and left bottom, so a message for one chair must change that seat and leave the others as
 * they were.
 */
namespace ClientTests.Room;

/// <summary>What happens at the four seats is seen there. There are no robots, so that nothing else happens.</summary>
public sealed class SeatsSeenTests : IDisposable
{
    /// <summary>
    /// The lists in the stories include the gold, the stake and the cannon of a seat, and some name
    /// the sounds that were heard. A neighbour who fired or caught something by himself would
    /// change these, and a story would fail without any mistake in the client. xUnit makes a new
    /// object of this class for each story, so each has its own game, and no skill, badge or open
    /// card is carried over into the next.
    /// </summary>
    private readonly SteppedGame _game = new(habits: Server.Habits.Quiet);

    /// <summary>
    /// Ends the game after each story, whether it passed or failed, because xUnit disposes of the
    /// test object in both cases. The next story then begins with a game of its own.
    /// </summary>
    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A pause before a check gives the client time to take in the message and finish what it
    /// animates, so shortening one can break a story. Amounts follow from the messages: a torpedo
    /// worth 40000 lifts 1234 gold to 41234, while a treasure message replaces the gold, and a
    /// field that it leaves out counts as zero. Diamonds are shortened, 23456789 to 2千万 and
    /// 234567890 to 2.3亿, but gold is written in full. The picture with a fish's name has a number
    /// one above its kind, so fish 22 shows get_big_fish_name23.
    /// </summary>
    [Theory]
    // Newcomers are announced, and each has his own name, gold and cannon.
    [InlineData("""
        pause 1.3
        shows Effect_VipFullEnter 小鱼 [defaultHeadImg] [avatar_frame] [boss_banner] 驾到，一起来抓大鱼！ 贵族 9
        pause 1
        shows Effect_LeftTop [fish_effect/vip.anim] 5
        shows Effect_RightTop [fish_effect/vip.anim] 9
        shows Effect_LeftBottom [fish_effect/vip.anim] 10
        shows Seat_LeftTop 100 阿海 [fish_image2/cannon.anim:cannon5] [paotai_bgV0] [coin] 1234
        shows Seat_RightTop 100 小鱼 [fish_image2/cannon.anim:cannon9] [paotai_bgV0] [coin] 2345
        shows Seat_LeftBottom [fish_image2/cannon.anim:cannon20] [paotai_bgV10] 老王 100 [coin] 3456
        hears 2
        server send CMD_S_UserTreasure wChairID=1 i64Ingot=5
        pause 0.3
        shows Seat_RightTop 100 小鱼 [fish_image2/cannon.anim:cannon9] [paotai_bgV0] [coin] 0 [badge_broke]
        """)]
    // Each skill has its own mark, until it ends.
    [InlineData("""
        server send CMD_S_UserPropertyStart wChairID=1 nPropertyID=145 nTimes=5
        server send CMD_S_UserPropertyStart wChairID=3 nPropertyID=110 nTimes=5
        pause 0.5
        shows Seat_LeftTop 100 阿海 [fish_image2/cannon.anim:cannon5] [paotai_bgV0] [coin] 1234
        shows Seat_RightTop 100 小鱼 [fish_image2/cannon.anim:cannon9] [paotai_bgV0] [ring] [coin] 2345
        shows Seat_LeftBottom [badge_ice] [fish_image2/cannon.anim:cannon20] [paotai_bgV10] 老王 100 [coin] 3456
        hears 19 26
        server send CMD_S_UserPropertyEnd wChairID=1 nPropertyID=145
        server send CMD_S_UserPropertyEnd wChairID=3 nPropertyID=110
        pause 0.5
        shows Seat_RightTop 100 小鱼 [fish_image2/cannon.anim:cannon9] [paotai_bgV0] [coin] 2345
        shows Seat_LeftBottom [fish_image2/cannon.anim:cannon20] [paotai_bgV10] 老王 100 [coin] 3456
        """)]
    // A torpedo takes the cannon's place while it is aimed, and flies with its own picture.
    [InlineData("""
        server send CMD_S_TorStatus wChairID=0 bUsing=true nEffectTime=15
        pause 0.5
        shows Seat_LeftTop [torpedo_tube] 100 [paotai_bgV0] [fish_effect/torpedo.anim] 阿海 [coin] 1234 15s
        server send CMD_S_UserFireTorpedo chairId=0 nTorpedoGold=40000 nPropertyID=102 nUseProCount=1 mFishID=0
        pause 0.5
        shows Seat_LeftTop [torpedo_tube] 100 [paotai_bgV0] [fish_effect/torpedo.anim] 阿海 [coin] 1234 14s [bom_102]
        hears boomstart
        server send CMD_S_TorStatus wChairID=0
        pause 2
        shows Seat_LeftTop 100 阿海 [fish_image2/cannon.anim:cannon5] [paotai_bgV0] [coin] 41234
        """)]
    // Bonus games are marked at the seats that play them, until they pay.
    [InlineData("""
        server fish 48
        server fish 66
        server fish 70
        pause 0.5
        server catch 48 1
        server catch 70 3
        pause 3
        shows Seat_RightTop 100 小鱼 [fish_image2/cannon.anim:cannon9] [paotai_bgV0] [coin] 2345 [badge_cards] 翻牌中
        shows Seat_LeftBottom [badge_sea] 海底狂欢中 [fish_image2/cannon.anim:cannon20] [paotai_bgV10] 老王 100 [coin] 3456
        server catch 66 0
        pause 4.5
        shows Seat_LeftTop 100 阿海 [fish_image2/cannon.anim:cannon5] [paotai_bgV0] [coin] 1234 [0] [0] *
        server send CMD_S_SeeHappyEnd wChairID=1 i64AwardScore=30000 nEndType=1
        server send CMD_S_SeeHappyEnd wChairID=3 i64AwardScore=50000 nEndType=0
        pause 1
        shows Effect_RightTop [get_big_fish_name49] [fish_effect/catch.anim] 30000
        shows Effect_LeftBottom [get_big_fish_name71] [fish_effect/catch.anim] 50000
        shows Seat_RightTop 100 小鱼 [fish_image2/cannon.anim:cannon9] [paotai_bgV0] [coin] 2345
        shows Seat_LeftBottom [fish_image2/cannon.anim:cannon20] [paotai_bgV10] 老王 100 [coin] 3456
        """)]
    // What other players catch is shown at their seats.
    [InlineData("""
        pause 6
        server fish 22
        pause 0.5
        server catch 22 0
        pause 1.5
        shows Effect_LeftTop [get_big_fish_name23] [fish_effect/catch.anim] 100000
        server fish 23
        pause 0.5
        server catch 23 1
        pause 1.5
        shows Effect_RightTop [get_big_fish_name24] [fish_effect/catch.anim] 150000
        server fish 24
        pause 0.5
        server catch 24 3
        pause 1.5
        shows Effect_LeftBottom [get_big_fish_name25] [fish_effect/catch.anim] 90000
        hears 2 42 coins_great
        """)]
    // Cannons, stakes and wings are those of the last shot, or of the wardrobe.
    [InlineData("""
        server send CMD_S_UserFire chair_id=3 bullet_mulriple=200 game_mulriple=3 wBulletCount=1 mFortLevel=2 bullet_idArray[0]=1 angle=45
        pause 0.3
        shows Seat_LeftBottom [fish_image2/cannon.anim:cannon2] [paotai_bgV0] 老王 200 x3 [coin] 3456
        wait Lv2
        server send CMD_S_UserFire chair_id=3 bullet_mulriple=300 game_mulriple=1 wBulletCount=1 bullet_idArray[0]=2 angle=45 i64GunType=4
        pause 0.3
        shows Seat_LeftBottom [fish_image2/cannon.anim:fish3d_image2/cannon3006] [paotai_bgV0] 老王 300 [coin] 3456
        server send CMD_S_EquipCannon bEquip=true cbEquipType=2 wChairID=1 i64EquipValue=1
        server send CMD_S_EquipCannon bEquip=true cbEquipType=1 wChairID=0 i64EquipValue=2
        pause 0.5
        shows Seat_RightTop 100 小鱼 [hall_wings/wing.anim:wing8001] [fish_image2/cannon.anim:cannon9] [paotai_bgV0] [coin] 2345
        wait Lv3002
        server send CMD_S_ReachEquipValid cbEquipType=2 wChairID=1 i64EquipValue=1
        pause 0.5
        shows Seat_RightTop 100 小鱼 [fish_image2/cannon.anim:cannon9] [paotai_bgV0] [coin] 2345
        """)]
    // A press on a cannon opens its player's card, and another one closes it. It is gone with its player.
    [InlineData("""
        click Seat_RightTop/Seat_Infor$1/Button_fort$2
        pause 0.3
        shows Seat_RightTop/Seat_Infor$1/PlayerInfo$2 小鱼 [defaultHeadImg] [vip_frame9] 炮 等 级：100 9
        gone Seat_LeftTop/Seat_Infor$1/PlayerInfo$2 1
        click Seat_RightTop/Seat_Infor$1/PlayerInfo$2
        gone PlayerInfo$2 1
        click Seat_LeftTop/Seat_Infor$1/Button_fort$2
        pause 0.3
        shows Seat_LeftTop/Seat_Infor$1/PlayerInfo$2 阿海 [defaultHeadImg] [vip_frame5] 炮 等 级：100 5
        server send CMD_GR_UserStatus dwUserID=101 UserStatus.cbUserStatus=1
        pause 0.3
        shows Seat_LeftTop [seat_free] 等待加入
        """)]
    // Who has lost everything gets relief, gold from a red packet, and gifts for a new level.
    [InlineData("""
        server send CMD_S_BaseEnsureReach nBaseEnasure=2000
        pause 1
        shows Empty_NoMoneyTip [coins] 领取救济金
        shows Empty_Bankruptcy 东山再起 金币用完了？别灰心！ [chest] [coin] 9.6万 超值特惠，助您重返渔场 3元购买
        server send CMD_S_BaseEnsure nBaseEnasure=2000
        pause 1
        gone Empty_NoMoneyTip 1
        shows Seat_RightBottom [here] [fish_image2/cannon.anim:cannon0] [paotai_bgV0] 渔友700001 [diamond] 1000 [zd0] [minus] 100 [plus] [coin] 502000 [redpacket] 10
        server send CMD_S_RedPacketResult szMessage=来晚了
        pause 0.5
        shows Empty_FlyTipMsg 来晚了
        server send CMD_S_RedPacketResult lGold=5000 szMessage=阿海
        pause 1
        shows EffectFishRedBag_Canvas [fish_effect/redbag.anim] 5000 恭喜你抢到<color=#F8F801>阿海</color>发出的红包，获得金币<color=#F8F801>5000</color>
        clear EffectFishRedBag_Canvas
        clear Empty_PopDialogManager
        server send CMD_S_GrowLevelUp nLevel=12 GoodsInfo[0].dwPropertyID=1 GoodsInfo[0].lPropertyCount=500 GoodsInfo[1].dwPropertyID=2 GoodsInfo[1].lPropertyCount=3
        pause 1
        shows Empty_PopLevelUp 12 [fish_redpackage_prefab/levelup.anim] 等级提升 [property1] [property2] 500 3 收下
        hears 2 31
        server send CMD_S_OpenTorpedoBox isSuccess=true dwTorpedoCount=2 dwTorpedoID=101 dwUserID={Text_PlayerId}
        server send CMD_S_UserTreasure wChairID=2 i64FishScore=0 i64Ingot=23456789 lRedPackage=0.5
        pause 0.5
        shows Seat_RightBottom [badge_broke] [fish_image2/cannon.anim:cannon0] [paotai_bgV0] 渔友700001 [diamond] 2千万 [zd0] [minus] 100 [plus] [coin] 0 [redpacket] 0.5
        server send CMD_S_UserTreasure wChairID=2 i64FishScore=12345678901 i64Ingot=234567890 lRedPackage=2500
        pause 2
        shows Seat_RightBottom [fish_image2/cannon.anim:cannon0] [paotai_bgV0] 渔友700001 [diamond] 2.3亿 [zd0] [minus] 100 [plus] [coin] 12345678901 [redpacket] 2500
        """)]
    // A player who can't pay his stake gets a lower one, or the shop.
    [InlineData("""
        server send CMD_S_UserTreasure wChairID=2 i64FishScore=90 i64Ingot=5 lRedPackage=2
        tap 600 200
        pause 0.4
        shows Empty_FlyTipMsg 由于您的金币不足,已为您切换到合适的炮倍
        shows Seat_RightBottom [here] [fish_image2/cannon.anim:cannon0] [paotai_bgV0] 渔友700001 [diamond] 5 [zd0] [minus] 10 [plus] [coin] 90 [redpacket] 2
        server send CMD_S_UserTreasure wChairID=2 i64FishScore=5 i64Ingot=5 lRedPackage=2
        pause 3
        click Btn_auto$2
        pause 0.5
        shows Empty_FlyTipMsg 炮弹已用光，不能开炮了！
        shows Seat_RightBottom [fish_image2/cannon.anim:cannon0] [paotai_bgV0] 渔友700001 [diamond] 5 [zd0] [minus] 10 [plus] [coin] 5 [redpacket] 2
        shows VariableDialog 商城 *
        """)]
    // After a lost connection, only those skills are on that the server names.
    [InlineData("""
        server send CMD_S_UserPropertyStart wChairID=2 nPropertyID=110 nTimes=60
        server send CMD_S_UserPropertyStart wChairID=2 nPropertyID=145 nTimes=60
        server send CMD_S_UserPropertyStart wChairID=2 nPropertyID=112 nTimes=60
        pause 1
        shows Seat_RightBottom 点一条鱼来瞄准它 [here] [badge_ice] [fish_image2/cannon.anim:cannon0] [paotai_bgV0] [lock_ring] [ring] 渔友700001 *
        shows Button_110 (19) [icon_freeze] [cooldown] [disc_blue] (冰冻)
        server kick {Text_PlayerId} rooms
        pause 10
        gone ReconnectBg 5
        shows Seat_RightBottom [here] [fish_image2/cannon.anim:cannon0] [paotai_bgV0] 渔友700001 *
        shows Button_110 20 [icon_freeze] [disc_blue] 冰冻
        shows Button_Scatterloa 5 [icon_scatter] [disc_purple] 散射
        shows Button_FouceShoot 20 [icon_lock] [disc_orange] 锁定
        """)]
    // After a lost connection, all seats are free until the server has told who sits there, even if it tells of shots before that.
    [InlineData("""
        post 32090
        server send CMD_S_UserFire chair_id=3 bullet_mulriple=200 game_mulriple=1 wBulletCount=1 bullet_idArray[0]=1 angle=45
        pause 0.3
        shows Seat_LeftBottom [seat_free] 等待加入
        """)]
    public void EachSeatShowsItsOwnPlayer(string story)
    {
        // The player must be known to the server before he can take a seat, so logging on comes
        // first. The stories with relief, purses and lost connections also depend on this account,
        // whose name and purse are shown at the right bottom.
        _game.LogOn();
        // Sitting down comes before the neighbours are announced, since their messages are about
        // seats at this table. It also gives the own player chair 2, which is why the stories
        // address his purse and his skills with wChairID=2, and why no neighbour is put there.
        _game.Sit();
        // The neighbours exist only through these messages to the client. Gold, rank and name
        // differ from chair to chair, so that a value shown at the wrong seat is noticed: 1234
        // belongs to chair 0, 2345 to chair 1 and 3456 to chair 3. The ranks 5, 9 and 10 also
        // choose what stands at the seat, for the first two have cannon5 and cannon9 on the plain
        // base paotai_bgV0, and the third has cannon20 on paotai_bgV10. Changing a number here
        // means changing the lists of many stories. No pause follows, so a story that needs the
        // newcomers settled has to wait by itself.
        _game.Play(
            "server send CMD_S_UserEnterTable wChairID=0 dwUserID=101 szNickName=阿海 lFishScore=1234 wMemberOrder=5 wVipCannonValue=5",
            "server send CMD_S_UserEnterTable wChairID=1 dwUserID=102 szNickName=小鱼 lFishScore=2345 wMemberOrder=9 wVipCannonValue=9",
            "server send CMD_S_UserEnterTable wChairID=3 dwUserID=103 szNickName=老王 lFishScore=3456 wMemberOrder=10 wVipCannonValue=10");
        // Each line of the raw string becomes one step, and the steps run in the order written.
        // The indentation is no part of them, because the compiler removes as much of it as stands
        // before the closing quotes. A list of what is shown names texts as they are and pictures
        // in brackets, and a star at its end leaves open what else follows. Since a check sees the
        // state of its own moment, moving a line changes what it tests: the torpedo's clock reads
        // 15s in one check and 14s in the next, half a second later.
        _game.Play(story.Split('\n'));
    }
}
