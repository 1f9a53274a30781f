/*
 * Lists the entrance and idle timings of the sea gods 76 to 82.
 */
namespace Client.Tables;

public static class SeaBossFishConfig
{
    /// <summary>
    /// Idle names pair with times by index, so both arrays need equal lengths: 78 has idle_1 with 9
    /// seconds, 80 has none.
    /// </summary>
    public static readonly Dictionary<int, SeaBossFishTimeline> seaBossFishConfigs = new()
    {
        [76] = new(76, "join", 10.2f, ["idle_0"], [5]),
        [77] = new(77, "join", 16.1f, ["idle_0"], [9.45f]),
        [78] = new(78, "join", 10, ["idle_0", "idle_1"], [7.5f, 9]),
        [79] = new(79, "join", 5.2f, ["idle_0"], [11.67f]),
        [80] = new(80, "join", 7.5f, [], []),
        [81] = new(81, "join", 10.2f, ["idle_0"], [15.4f]),
        [82] = new(82, "join", 6.8f, ["idle_0"], [13.6f]),
    };
}
