/*
 * Compares whole lists with the entries expected of them. One test plays a long script through the
 * dialogs of the hall in a single game; the other sets a number of check-ins on the server and
 * then looks at which rows the calendar shows. Both log on first, and both leave the comparison to
 * the "shows" command of SteppedGame.Play, so the expected texts stand in the scripts themselves.
 */
using Server;

namespace ClientTests.Dialogs;

/// <summary>
/// Each row of a list shows its own entry, up to the last one in view. Other servers send these lists in another order, so no tour can check this.
/// </summary>
public sealed class ListTests : IDisposable
{
    /// <summary>
    /// One command per line, played from top to bottom. A line acts on what the lines before it
    /// have left open, so a tab can only be clicked after its dialog, and "clear" ends one dialog
    /// before the next begins. The waits and pauses stand before "shows" because rows and pictures
    /// arrive some time after the click. The expected levels, amounts and remaining times depend on
    /// the player's starting state and on the noble level set in the first line, so a change to
    /// either must be followed here.
    /// </summary>
    private const string Pages = """
        server vip 渔友700001 4
        pause 0.5
        click Button_PCenter
        wait PCenter_Content/PCenter_Item1
        pause 0.5
        shows PCenter_Content [property99] [property4] [property5] [property6] [property9] [property10] 等级2 3 2 1 20 20 等级礼包 青铜导弹 白银导弹 黄金导弹 冰冻卡 召唤卡 [property11] [property12] [property13] [property14] [property15] [property16] 20 5 2 12 12 12 锁定卡 狂暴卡 超级鱼卡 屠龙刀 幸运币 锅铲 [property17] [property18] [property120] [property121] [property122] [property24] 20 20 15
        click PCenter_RightButton_1
        pause 0.5
        shows PCenter_ConnonContent [property3001] [property2001] [property3006] 光棱战机 致命打击 夏日海风 6天23时59分 6天23时59分 6天23时59分
        click PCenter_RightButton_2
        pause 0.5
        shows PCenter_WingContent [property8001] 天使圣翼 6天23时59分
        clear Empty_Dialog
        click Button_HallFreeCoin
        click Button_HallTask
        wait Empty_TP_Bg
        pause 0.8
        shows Empty_TP_Content_Daily 完成每日签到 日活跃度：20 进行中 0/1 捕获50条鱼 去完成 日活跃度：30 0/50 捕获10条大鱼（30倍以上） 去完成 日活跃度：40 0/10 捕获1个首领 去完成 日活跃度：40 0/1 [0%] [0%] [0%] [0%]
        click Empty_A_Button_WeekTask
        pause 0.3
        shows Empty_TP_Content_Week 本周捕获1000条鱼 去完成 [property1] 50000 0/1000 本周捕获10个首领 去完成 [property2] 50 0/10 本周签到5天 [property4] 3 进行中 0/5 本周完成20个每日任务 [property2] 30 进行中 0/20 [0%] [0%] [0%] [0%]
        click Empty_A_Button_GrowthMission
        pause 0.3
        shows Empty_TP_Content_Grow 今日完成3个每日任务 [property24] 2 进行中 0/3 今日打中40只地鼠 [property25] 2 进行中 0/40 今日捕获100条鱼 去完成 [property26] 2 0/100 今日发射600发炮弹 去完成 [property27] 2 0/600 [0%] [0%] [0%] [0%]
        clear Empty_Dialog
        click Button_HallMore
        pause 1.2
        click Button_HallGloryVip
        wait Empty_Glory_Rank_Item0
        click GloryVip_Tab2
        wait GloryTask_101
        pause 0.6
        shows Empty_GloryVip_Task_Content 每日签到一次 [property10004] +20荣誉值 进行中 0/1 捕获100条鱼 去完成 [property10004] +30荣誉值 0/100 捕获2个首领 去完成 [property10004] +50荣誉值 0/2 捕鱼获得50万金币 去完成 [property10004] +40荣誉值 0/500000 发射500发炮弹 去完成 [property10004] +30荣誉值 0/500 [0%] [0%] [0%] [0%] [0%]
        click Button_GloryVip_Task_1
        wait GloryTask_121
        pause 0.4
        shows Empty_GloryVip_Task_Content 本赛季签到15天 [property10004] +200荣誉值 进行中 0/15 本赛季捕获5000条鱼 去完成 [property10004] +300荣誉值 0/5000 本赛季捕获50个首领 去完成 [property10004] +400荣誉值 0/50 本赛季使用20枚鱼雷 去完成 [property10004] +300荣誉值 0/20 本赛季充值98元 去完成 [property10004] +500荣誉值 0/98 [0%] [0%] [0%] [0%] [0%]
        click GloryVip_Tab4
        wait Empty_GloryVip_Cannon_Item_0
        pause 1.5
        shows Empty_GloryVip_Wing_Content 梦幻机甲 蝴蝶梦境 [hall_wings/wing.anim:wing8006] [fish_image2/cannon.anim:cannon4] [hall_wings/wing.anim:wing8005] [fish_image2/cannon.anim:cannon4] 0/60 0/40 去获得 去获得 [0%] [0%]
        click GloryVip_Tab5
        wait Empty_GloryVip_Cannon_Item_0
        pause 0.8
        shows Empty_GloryVip_Cannon_Content 招财猫 花好月圆 [fish_image2/cannon.anim:fish3d_image2/cannon3010] [fish_image2/cannon.anim:fish3d_image2/cannon3011] 0/60 0/40 去获得 去获得 [0%] [0%]
        clear Empty_Dialog
        click Button_HallMail
        wait Panel_Mail
        pause 0.6
        shows Empty_MN_ScrollViewCon [icon_mail] [disc_blue] (欢迎来到大海) [icon_gift] * [dot] 老船长的旧翅膀 [icon_mail] [disc_blue] [icon_gift] * [dot] 航海小贴士 [icon_mail] [disc_blue] *
        clear Empty_Dialog
        post 26005 MsgInt 46
        wait Text_GuildName 10
        pause 0.6
        shows Guilds_n 珊瑚海渔会 编号 1002 [icon_friends] 3/30 加入 [0] 老船长的码头 编号 1003 [icon_friends] 2/30 加入 [3] 鲨鱼帮 编号 1007 [icon_friends] 2/30 加入 [4]
        clear Empty_Dialog
        post 26005 MsgInt 26
        wait Empty_PN_Item
        pause 0.6
        shows Empty_PN_Content (欢迎来到练习场) 如何开始 好友与渔会 账号安全 新人礼包
        shows Empty_PN_NoticeContent 亲爱的船长： 这里是练习场：金币、鱼和对手都只为练习而生。 试试每一座炮台，追一追每一条大鱼，不用担心输赢。 祝您玩得开心！
        clear Empty_Dialog
        """;

    /// <summary>
    /// A new game for each test, and for each row of the theory, so noted check-ins and passed days
    /// don't reach another case.
    /// </summary>
    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// All lists share one game, which starts only once; the price is that a later page sees what
    /// the earlier ones have changed.
    /// </summary>
    [Fact]
    public void EachRowShowsItsOwnEntry()
    {
        _game.LogOn();
        // The raw string has no indentation left, so each piece is a command as it stands.
        _game.Play(Pages.Split('\n'));
    }

    /// <summary>The calendar scrolls to the row of the next day, even if that is the last one.</summary>
    [Theory]
    [InlineData(17, "第16天 第17天 第18天 第19天 第20天 * 第21天 *")]
    [InlineData(27, "* 第21天 * 第26天 第27天 第28天 第29天 第30天 *")]
    public void TheCalendarOpensAtTheNextDay(int signed, string shown)
    {
        _game.LogOn();
        // The name is that of the player who has just logged on, so the account must exist by now.
        // With 17 check-ins noted the next day is 18, and the expected rows begin at 第16天; with 27
        // it is 28, and they reach the end at 第30天.
        _game.Server.Accounts.FindByAnyName("渔友700001")!.Diary.Note(Deed.CheckIns, signed);
        // The day moves on after the check-ins are noted and before the calendar is opened, as the
        // calendar has to open with both in effect.
        _game.Server.Execute("days 1");
        _game.Play("click Button_HallFreeCoin", "click Button_HallSign", "wait Empty_SI_GoSign", "pause 1.5", $"shows Empty_SI_ScrollView {shown}");
    }
}
