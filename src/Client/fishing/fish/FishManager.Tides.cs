using System.Collections;
using System.Numerics;
using Client.Boot;
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFishRedPackage;

// Tides: all fish leave, the background changes, and a formation crosses the sea. Its fish have consecutive ids.
public partial class FishManager
{
    private const int TideFishAFrame = 10;
    private const int BurstSpeed = 45;

    /// <summary>The next id in a tide of type 2, and the ids of its fish that had died before the player arrived.</summary>
    private int Cave2SaveId;
    private HashSet<int>? Cave2DieID;

    protected virtual void CreateFishWave() => HurryAway();

    private void HurryAway()
    {
        foreach (var fish in m_dicFishItem.Values.ToArray()) fish.AccelerateSpeed();
    }

    /// <summary>Starts the formation after the background has changed.</summary>
    private void StartCreateFishWave(CMD_S_NewSwitchScene scene) => Lay(scene, null, 0);

    /// <summary>Continues a tide that was running when the player arrived.</summary>
    private void CreateNowFishWave(CMD_S_FishArrayInfo running) =>
        Lay(running.initSwitchScene, [.. running.dieFishId.Take(running.dieFishCount)], (int)running.passTime);

    private void Lay(CMD_S_NewSwitchScene scene, HashSet<int>? dead, int passed)
    {
        LogToFile.Log($"鱼潮来袭！！！！！！！！！！类型：{(SceneKind)scene.scene_kind}");
        switch ((SceneKind)scene.scene_kind)
        {
            case SceneKind.SCENE_KIND_1: StartRoutine(Lay(PathManager.Rings(), 4)); break;
            case SceneKind.SCENE_KIND_2: (Cave2SaveId, Cave2DieID) = (scene.fish_strat_id, dead); break;
            case SceneKind.SCENE_KIND_3: StartRoutine(Lay(PathManager.Rows(), 5)); break;
            case SceneKind.SCENE_KIND_4: StartRoutine(Lay(PathManager.TwoWays(), 5)); break;
        }

        IEnumerator Lay(IEnumerable<PathManager.Slot> slots, int speed)
        {
            var id = scene.fish_strat_id;
            var laid = 0;
            var begun = Time.Real;
            foreach (var slot in slots)
            {
                if (dead?.Contains(id) != true)
                {
                    // The formation is created over several frames, so later fish start further along their path.
                    CreateFishesByWave(id, slot, speed, passed + (int)((Time.Real - begun) * 1000));
                    if (++laid % TideFishAFrame == 0) yield return Wait.EndOfFrame;
                }
                id++;
            }
        }
    }

    private void StartSceneStage(CMD_S_SceneStage stage)
    {
        var group = stage.nStageIndex - 1;
        var id = Cave2DieID == null ? Cave2SaveId : Cave2SaveId + PathManager.BurstBefore(group);
        foreach (var slot in PathManager.Burst(group))
        {
            if (Cave2DieID?.Contains(id) != true) CreateFishesByWave(id, slot, BurstSpeed, (int)stage.nTimeSpan);
            id++;
        }
        if (Cave2DieID == null) Cave2SaveId = id;
    }

    private void CreateFishesByWave(int id, PathManager.Slot slot, int speed, int passed)
    {
        var data = new FishItemData { m_Formation = true, m_ForChildId = slot.Ring };
        data.initFishData(id, slot.Kind, speed, passed);
        AddFish(data, [new BezierTool([new Vector3(slot.To, 0), new Vector3(slot.From, 0)])], lastSmall: 19);
    }
}
