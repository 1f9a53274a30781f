/*
 * Ties cards 12 to 15 to 3D levels; LevelPage builds control names from these numbers, so they
 * must match the template.
 */
using Client.Fishing.Pickers;
using Client.Tables;

namespace Client.Fishing.GameFishCrit;

public sealed class FishRoomMain : DeepLevelPage
{
    protected override IReadOnlyDictionary<int, GameServerServerLevel> Levels { get; } = new Dictionary<int, GameServerServerLevel>
    {
        [12] = GameServerServerLevel.Fish3D4,
        [13] = GameServerServerLevel.Fish3D5,
        [14] = GameServerServerLevel.Fish3D6,
        [15] = GameServerServerLevel.Fish3D9,
    };
}
