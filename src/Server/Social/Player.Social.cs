using System.Text.Json.Serialization;

namespace Server;

// The player's friends, letters and guild.
public sealed partial class Player
{
    public HashSet<uint> Friends { get; set; } = [];

    /// <summary>Users who have asked this player for friendship.</summary>
    public HashSet<uint> Applicants { get; set; } = [];

    /// <summary>Users from whom this player accepts no more applications.</summary>
    public HashSet<uint> Unwanted { get; set; } = [];

    /// <summary>Chat lines that arrived while the player was offline.</summary>
    public List<WaitingLine> Lines { get; set; } = [];

    public List<Letter> Letters { get; set; } = Letter.Welcome();

    /// <summary>The guild that this player leads.</summary>
    public Guild? Guild { get; set; }

    /// <summary>The guild of which this player is a member; 0 for none.</summary>
    public uint GuildID { get; set; }

    /// <summary>When the player was last online, in seconds since 1970.</summary>
    public long LastSeen { get; set; }

    /// <summary>Number of letters that are unread or still contain gifts.</summary>
    [JsonIgnore]
    public int NewLetters => Letters.Count(letter => !letter.Read || letter.HasGift);
}
