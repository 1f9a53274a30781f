using System.Text.Json.Serialization;

namespace Server;

public sealed partial class Player
{
    private const int ClaimsPerActivity = 1_000;

    public PlayerDay ActivityDay { get; set; } = new();

    /// <summary>Rewards that can be taken once and were taken, by activity and number.</summary>
    public HashSet<int> Claims { get; set; } = [];

    /// <summary>Tickets of the recharge lottery.</summary>
    public List<Ticket> Tickets { get; set; } = [];

    [JsonIgnore]
    public PlayerDay Today
    {
        get
        {
            var today = World.Today;
            if (ActivityDay.Day != today) ActivityDay = new PlayerDay { Day = today };
            return ActivityDay;
        }
    }

    /// <summary>Marks a reward as taken. Returns false if it was taken before.</summary>
    public bool Claim(int activity, int reward) => Claims.Add(KeyOf(activity, reward));

    public bool HasClaimed(int activity, int reward) => Claims.Contains(KeyOf(activity, reward));

    private static int KeyOf(int activity, int reward) => (activity * ClaimsPerActivity) + reward;
}
