using Client.Framework;

namespace Client.Hall;

/// <summary>What the client knows of the player who is logged on.</summary>
public sealed partial class HallDataMgr : Singleton<HallDataMgr>
{
    /// <summary>Bets on the aquarium's eight fish, and the goods staked on them, until they are sent.</summary>
    public readonly ushort[] wAquerium = new ushort[8];
    public readonly ushort[,] wUserGoodsID = new ushort[8, 5];
    public readonly ushort[,] wUserGoodsCount = new ushort[8, 5];

    public CAccountData m_accountData { get; } = new();

    public LoginSetting m_loginSetting { get; } = new();

    public GuildData m_guildData { get; } = new();

    /// <summary>Forgets what belongs to the player who leaves.</summary>
    public void Clear() => m_guildData.Clear();
}
