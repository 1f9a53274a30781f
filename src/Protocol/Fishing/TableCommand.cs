/*
 * Gives names to the second number of the packet pair whose first number is 232, with player
 * requests from 11 to 49 and server reports from 101 to 203.
 */
namespace Protocol;

/// <summary>Commands of a fishing table (main 232) that have no record, or share one with other commands.</summary>
public static class TableCommand
{
    // Requests of players.
    public const int AskScene = 11;
    public const int AskGods = 13;
    /// <summary>
    /// CMD_C_StartGame has the same pair, 232 and 16, so the number alone does not tell the two
    /// requests apart.
    /// </summary>
    public const int OpenShell = 16;
    public const int AimTorpedo = 17;
    public const int OpenTorpedoBox = 18;
    public const int CallFish = 21;
    public const int RaiseCannon = 22;
    /// <summary>
    /// This command, CallGod and FireNuclearTorpedo share the record CMD_C_Uer_Property, so only
    /// the number tells them apart.
    /// </summary>
    public const int UseItem = 23;
    public const int CallGod = 25;
    public const int FireNuclearTorpedo = 26;
    public const int TakeRelief = 30;
    public const int TakeRedPacket = 31;
    public const int DrawCash = 32;
    public const int ExchangeCash = 35;
    public const int AskReward = 37;
    public const int AskPlayers = 38;
    public const int AnswerPing = 41;
    public const int ExchangeGems = 47;
    public const int ThrowDice = 48;
    public const int AskPigWinners = 49;

    // Reports of the server.
    public const int FishComes = 101;
    public const int CannonOffered = 121;
    public const int FishIsThere = 122;
    public const int BossComes = 150;
    public const int GodEnds = 167;
    public const int GodRefused = 168;
    public const int PiranhasOver = 189;
    /// <summary>
    /// CMD_S_GameStatus is the record with this number.
    /// </summary>
    public const int Players = 199;
    public const int SceneKnown = 200;
    public const int FreeTimeOver = 203;
}
