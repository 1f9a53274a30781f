using System.Numerics;
using Client.Framework;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

/// <summary>The holes of the table: who looks out of them, which scene is played, and what a strike does.</summary>
public sealed partial class CaveManager : WhacMoleBase
{
    /// <summary>From the moment at which the old moles go until the new ones come.</summary>
    private const double Pause = 0.3;

    private int NextScene;
    private int NextSceneTime;

    public static CaveManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    public CallBackWhacHoleSound? CallBackFishSound { get; set; }

    private Cave CaveType1 { get; set; } = null!;

    private Cave CaveType2 { get; set; } = null!;

    public Vector3 GetType1PosById(int id) => CaveType1.PositionOf(id);

    public Vector3 GetType2PosById(int id) => CaveType2.PositionOf(id);

    /// <summary>The clothes of the mole in a hole of the meadow.</summary>
    public string SkinOf(int hole) => CaveType1.Holes.ElementAtOrDefault(hole)?.Figure?.Skin ?? "";

    /// <summary>Thunder and bombs empty a hole.</summary>
    public void RecycleSingleHamsterType1(int ID) => CaveType1.Holes[ID].Duck();

    /// <summary>The moles that a player finds when he comes.</summary>
    public void PreCreateHamster(CMD_PM_S_SendMoleScene data)
    {
        ClearAllHamster();
        Place(data.wSceneType, data.nHoleMoleInfo, data.nRandMoleInfo);
    }

    /// <summary>Starts a scene at once.</summary>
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

    /// <summary>Starts the coming scene behind its banner.</summary>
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

    /// <summary>Into holes that are free now, and to which nothing else happens until the moles come.</summary>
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

    /// <summary>A scene that ends by itself leads back to the meadow.</summary>
    private void ReceiveSceneEnd()
    {
        NextScene = Meadow;
        NextSceneTime = 0;
        SendSwitchScene();
    }
}
