using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFishRedPackage;

// Tides: all fish hurry away, the sea changes, and a formation sweeps in.
public sealed partial class FishManager
{
    private void CreateFishWave()
    {
        foreach (var fish in m_dicFishItem.Values) fish.AccelerateSpeed();
    }

    private void StartCreateFishWave(CMD_S_NewSwitchScene scene)
    {
    }

    private void CreateNowFishWave(CMD_S_FishArrayInfo running)
    {
    }

    private void StartSceneStage(CMD_S_SceneStage stage)
    {
    }
}
