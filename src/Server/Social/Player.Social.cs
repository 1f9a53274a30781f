using System.Text.Json.Serialization;

namespace Server;

// Whom the player knows, and what others have sent him.
public sealed partial class Player
{
    public HashSet<uint> Friends { get; set; } = [];

    /// <summary>Who waits to become a friend.</summary>
    public HashSet<uint> Applicants { get; set; } = [];

    /// <summary>Who may never ask again.</summary>
    public HashSet<uint> Unwanted { get; set; } = [];

    /// <summary>What friends have written while the player was away.</summary>
    public List<WaitingLine> Lines { get; set; } = [];

    public List<Letter> Letters { get; set; } = Letter.Welcome();

    /// <summary>The guild that he leads.</summary>
    public Guild? Guild { get; set; }

    /// <summary>The guild that he belongs to; 0 for none.</summary>
    public uint GuildID { get; set; }

    /// <summary>When he was last here, in seconds since 1970.</summary>
    public long LastSeen { get; set; }

    /// <summary>What has not been read, or not been emptied.</summary>
    [JsonIgnore]
    public int NewLetters => Letters.Count(letter => !letter.Read || letter.HasGift);
}
