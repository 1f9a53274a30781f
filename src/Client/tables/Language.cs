/*
 * Holds fixed Chinese texts: titles and contents for sharing, and replies to a wrong red packet
 * guess.
 */
namespace Client.Tables;

public static class Language
{
    public static readonly string[] shareTitle = ["霁虹游戏全新上线", "澄屿捕鱼全新上线"];
    public static readonly string[] shareContent = ["这是你没有玩过的全新版本！", "这是你没有玩过的全新版本！"];
    public static readonly string[] redpacketGuessFail = ["您猜错啦！请再试一次", "运气欠佳，再试试吧！", "别猜啦，去问问主人吧！"];
}
