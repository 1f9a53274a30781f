/*
 * Maps a module to the names of its bundles and requests them all in one message. LoadReses gets
 * the names from GetLoadResourceName, which takes the longer lists from one method per module, and
 * sends them through MsgCenter with the caller's three message numbers. If MsgCenter doesn't exist
 * yet, the request is only logged as a warning and nothing is opened.
 */
namespace Client.Framework;

/// <summary>Lists which bundles belong to which part of the game.</summary>
public static partial class Functions
{
    /// <summary>Opens all bundles of a part. When they are open, a message with the number <paramref name="uAllComplete"/> is sent.</summary>
    public static void LoadReses(ModuleType type, ushort uSingleProgress, ushort uSingleComplete, ushort uAllComplete) =>
        MsgCenter.Send(new HunkAssetReses(AssetMessages.Open, GetLoadResourceName(type), uSingleProgress, uSingleComplete, uAllComplete));

    /// <summary>
    /// Login, GameFish and GameLonghu have no list and get an empty array, so LoadReses still sends
    /// a request, without names. Of the Intro names, only "intro_prefab" is missing from the Pre
    /// list.
    /// </summary>
    public static string[] GetLoadResourceName(ModuleType type) => type switch
    {
        ModuleType.Intro => ["common_image5", "common_image3", "intro_prefab", "common_prefab", "ui_common", "hall_sound1"],
        ModuleType.Pre => GetPreABName(),
        ModuleType.GameFish3D => GetFish3DBAName(),
        ModuleType.GameDaodan => GetFishDaodanABName(),
        _ => [],
    };

    /// <summary>
    /// Other code refers to these bundles by the same text: SoundManager, for example, plays its
    /// click from "hall_sound1".
    /// </summary>
    public static string[] GetPreABName() =>
    [
        "common_image1", "common_image2", "common_image3", "common_image4", "common_image5", "common_prefab",
        "fish_config", "fish_effect", "fish_font1", "fish_font_prefab", "fish_image2", "fish_image3", "fish_image4",
        "fish_image13", "fish_image14", "fish_image15", "fish_image16", "fish_image17", "fish_item_prefab", "fish_loading",
        "fish_minigame", "fish_redpackage_prefab", "fish_sound1", "fish_sound2", "fish_skelda", "fish_spriteatlas", "fish3d_image2",
        "smallgame0_effect", "smallgame0_prefab", "smallgame0_image1", "smallgame1",
        "hall", "hall_font1", "hall_image5", "hall_image6", "hall_image7", "hall_prefab", "hall_sound1", "hall_wings",
        "login_image1", "login_prefab",
        "ui_activityshop", "ui_cannibalvalley", "ui_common", "ui_commonbg", "ui_friend", "ui_hall", "ui_hallcannon", "ui_gloryvip",
        "ui_msgrecord", "ui_newplayer", "ui_notice", "ui_room_classic", "ui_sevendays", "ui_shopbg", "ui_shopbg2", "ui_signin",
        "ui_task", "ui_vip", "ui_个人信息", "ui_储蓄罐", "ui_商城", "ui_海神召唤", "ui_深海探险", "ui_神殿", "ui_幸运夺宝", "ui_幸运转转乐",
        "ui_捕鱼大赛", "ui_推荐好礼", "ui_新年求签", "ui_新手七天", "ui_新积分兑换", "ui_春节礼包", "ui_月卡", "ui_每日礼包", "ui_活动",
        "ui_新商城", "ui_离线奖励", "ui_设置", "ui_达人礼包", "ui_邮箱", "ui_财富树", "ui_首充", "ui_水族馆",
        "whac_mole", "whac_mole_music", "龙宫乱斗", "龙宫大厅",
    ];

    /// <summary>
    /// "fish3d_image2" is not requested here but with the Pre list.
    /// </summary>
    public static string[] GetFish3DBAName() =>
    [
        "fish3d_effect", "fish3d_font1", "fish3d_image1", "fish3d_image3", "fish3d_image4", "fish3d_image5", "fish_prefab",
        "fish3d_sound1", "fish3d_sound2", "fish3d_ui_connon",
    ];

    /// <summary>
    /// None of these names occurs in another list, so only GameDaodan requests them.
    /// </summary>
    public static string[] GetFishDaodanABName() =>
        ["fishboss_effect", "fishboss_image16", "fishboss_sound1", "fishboss_sound2", "fishboss_skelda", "fishboss_spriteatlas"];
}
