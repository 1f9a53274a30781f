using System.Numerics;
using Client.Framework;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

/// <summary>Holes of the table and their moles, strikes, and the change of scenes.</summary>
public sealed partial class CaveManager : WhacMoleBase
{
    /// <summary>Seconds between the disappearance of the old moles and the arrival of new ones.</summary>
    private const double Pause = 0.3;

    private int NextScene;
    private int NextSceneTime;

    public static CaveManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    public CallBackWhacHoleSound? CallBackFishSound { get; set; }

    private Cave CaveType1 { get; set; } = null!;

    private Cave CaveType2 { get; set; } = null!;

    public Vector3 GetType1PosById(int id) => CaveType1.PositionOf(id);

    public Vector3 GetType2PosById(int id) => CaveType2.PositionOf(id);

    /// <summary>Name of the skin that the mole in a hole of the meadow has.</summary>
    public string SkinOf(int hole) => CaveType1.Holes.ElementAtOrDefault(hole)?.Figure?.Skin ?? "";

    /// <summary>Number that is the same as long as the hole has the same mole, or still waits for it.</summary>
    public int StateOf(int hole) => CaveType1.Holes.ElementAtOrDefault(hole)?.State ?? 0;

    /// <summary>Removes the mole from a hole that was hit by lightning or a bomb.</summary>
    public void RecycleSingleHamsterType1(int ID) => CaveType1.Holes[ID].Duck();

    /// <summary>Shows the moles that are on the table when the player joins it.</summary>
    public void PreCreateHamster(CMD_PM_S_SendMoleScene data)
    {
        ClearAllHamster();
        // The first moles come all at once, and would be eyes without heads while their pictures are unpacked.
        Tween.After(Pause, Window.AwaitView, realTime: true, this);
        Place(data.wSceneType, data.nHoleMoleInfo, data.nRandMoleInfo);
    }

    /// <summary>Starts a scene immediately.</summary>
    public void SendSwitchBossScene(int sceneId, int nextSceneTime)
    {
        ButtonManager.Instance?.SetChangeButtonState(true);
        MoleMessages.SetScene.Send(sceneId);
        MoleMessages.HammerChanged.Send(sceneId);
        MoleMessages.CountScene.Send(sceneId, nextSceneTime);
        CaveType1.Shown = sceneId != BossField;
        CaveType2.Shown = sceneId == BossField;
        WhacMoleFour.Instance?.PlayGameMusic(sceneId);
    }

    /// <summary>Shows the banner of the next scene, and then starts the scene.</summary>
    public void SendSwitchScene() => MoleMessages.ShowCheckPoint.Send(NextScene, () => SendSwitchBossScene(NextScene, NextSceneTime));

    protected override void OnCreated()
    {
        Instance = this;
        AddMessages();
        CaveType1 = new Cave(GetHolon("Empty_CaveType1")!, HOLE_COUNT, OnClickAttack);
        CaveType2 = new Cave(GetHolon("Empty_CaveType2")!, BossHoles, OnClickAttack) { Shown = false };
    }

    private void AddMessages()
    {
        On(MoleMessages.ClearHoles, ClearAllHamster);
        On(MoleMessages.Moles, CreateHamster);
        On(MoleMessages.Struck, ReceiveAttackResult);
        On(MoleMessages.SceneEnds, ReceiveSceneEnd);
    }

    private Cave CaveOf(int scene) => scene == BossField ? CaveType2 : CaveType1;

    private void CreateHamster(CMD_PM_S_SendMole data)
    {
        var holes = CaveOf(data.wSceneType).Holes;
        if (data.bReset) ClearAllHamster();
        for (var i = 0; i < holes.Length; i++)
            if (data.bRefresh[i]) holes[i].Duck();
        Place(data.wSceneType, data.nHoleMoleInfo, data.nRandMoleInfo);
    }

    private void ClearAllHamster()
    {
        CaveType1.Clear();
        CaveType2.Clear();
    }

    /// <summary>Adds new moles after a short pause. Holes that have changed in the meantime are left out.</summary>
    private void Place(int scene, int[] moles, int[] carriers)
    {
        var holes = CaveOf(scene).Holes;
        var states = Array.ConvertAll(holes, static hole => hole.State);
        Tween.After(Pause, () =>
        {
            for (var i = 0; i < holes.Length; i++)
                if (moles[i] > 0 && holes[i].Mole == null && holes[i].State == states[i]) holes[i].Put(moles[i], carriers[i], withDice: scene != BossField);
        }, realTime: true, this);
    }

    /// <summary>Returns to the meadow when the time of a scene is over.</summary>
    private void ReceiveSceneEnd()
    {
        NextScene = Meadow;
        NextSceneTime = 0;
        SendSwitchScene();
    }
}
