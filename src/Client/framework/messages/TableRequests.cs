using static Protocol.CMD_FishServer;

namespace Client.Framework;

/// <summary>Requests to the server of a fishing table. The room turns them into packets. They are messages so that scripts can send them, too.</summary>
public static class TableRequests
{
    // The table
    public static readonly Message BringGold = new(15190);
    public static readonly Message Leave = new(15192);
    public static readonly Message TellSettings = new(15193);
    public static readonly Message AskScene = new(15200);
    public static readonly Message AskPlayers = new(15217);
    public static readonly Message AnswerPing = new(15221);

    // Shots, hits, and fish that are gone
    public static readonly Message<CMD_C_UserFire> Shoot = new(15195);
    public static readonly Message<MsgCatchFishData> Hit = new(15196);
    public static readonly Message<MsgSweepFishData> Sweep = new(15202);
    public static readonly Message<int> FishLeft = new(15220);

    // Skills and torpedoes. The values are item, fish and count
    public static readonly Message Freeze = new(15197);
    public static readonly Message<int> AimTorpedo = new(15198);
    public static readonly Message<int> CallFish = new(15199);
    public static readonly Message<int, int, int> UseItem = new(15203);
    public static readonly Message<int, int, int> UseNuclearTorpedo = new(15204);
    public static readonly Message<int, int, int> CallGod = new(15205);
    public static readonly Message AskGods = new(15206);
    public static readonly Message<byte> ShootAlone = new(15211);

    // Cannons and wings. The values of Wear are the kind of equipment and its ID
    public static readonly Message RaiseCannon = new(15210);
    public static readonly Message<byte, long> Wear = new(15223);

    // Red packets, boxes, relief, and rewards for staying
    public static readonly Message GiveUpRedPacket = new(15207);
    public static readonly Message OpenRedPacket = new(15208);
    public static readonly Message OpenTorpedoBox = new(15209);
    public static readonly Message DrawCash = new(15212);
    public static readonly Message TakeRelief = new(15214);
    public static readonly Message<int> TakeReward = new(15215);
    public static readonly Message AskReward = new(15216);
    public static readonly Message ExchangeCash = new(15219);

    // Bonus games and collected items. The values select all items or a single kind
    public static readonly Message<long, int> BonusSeen = new(15201);
    public static readonly Message<CMD_C_UserHitAwardIndex> PickCard = new(15213);
    public static readonly Message<byte, int, ushort> ExchangeJade = new(15222);
    public static readonly Message<byte, byte> TradeFlowers = new(15224);
    public static readonly Message<byte, byte> OpenBoxes = new(15225);
    public static readonly Message<byte, byte> GiveGems = new(15226);
    public static readonly Message ThrowDice = new(15227);
    public static readonly Message AskPigWinners = new(15229);
}
