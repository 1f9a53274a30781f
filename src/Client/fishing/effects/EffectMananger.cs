using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Shows effects for catches, bosses and tides. Most are requested by number. Positions are screen coordinates, from the bottom left.</summary>
public partial class EffectMananger : FishRedPackageBase
{
    /// <summary>Longest time in seconds for which an effect waits for its pictures.</summary>
    private const double PictureWait = 0.5;

    private readonly Dictionary<string, Sprite> m_EffectSprite = [];

    /// <summary>Parent objects for the effects at each seat, in the order of the screen.</summary>
    private SceneObject[] m_listSeatEffect = [];

    /// <summary>Whether an animation fills the screen. Pages that open by themselves wait until it ends.</summary>
    public virtual bool CoversRoom => _endWheel != null;

    public EffectMananger()
    {
        Shows = new()
        {
            [EffectId.JinBiEffect] = m => PlayTimed("JbEffect", m),
            [EffectId.YanHuaEffect] = m => PlayTimed("YanHuaEffect", m),
            [EffectId.BdBaoZhaEffect] = m => PlayTimed("BDEffect", m),
            [EffectId.BigFishDeadEffect] = static _ => Log.Error("此特效已不在使用！！！"),
            [EffectId.CritBigDeadEffect] = m => PlayTimed("fx-baoji-B.prefab", m),
            [EffectId.CritSmallDeadEffect] = m => PlayTimed("fx-baoji-s.prefab", m),
            [EffectId.CritNoDeadEffect] = m => PlayTimed("fx-putongsiwang.prefab", m),
            [EffectId.ScoreImage] = static _ => Log.Error("此特效已停止使用"),
            [EffectId.BossComeEffect] = PlayBossEffect,
            [EffectId.BossComeTipEffect] = PlayBossTip,
            [EffectId.BossBossComeEffect] = PlayBossBossEffect,
            [EffectId.ZhaoHuanEffect] = PlayZhaoHuan,
            [EffectId.IceEffect] = _ => PlayIceEffect(),
            [EffectId.FishDead22_65] = m => PlaySeatEffectByChairId(m, "FishDeadEffect22_65", PlayEffectFishDead22_65),
            [EffectId.FishDead22_70] = PlayEffectFishDead22_70,
            [EffectId.FishDead59_65] = PlayEffectFishDead59_65,
            [EffectId.FishDead69] = m => PlaySeatEffectByChairId(m, "FishDeadEffect69", OnPlayFish69Effect),
            [EffectId.FishDead40] = OnPlayFish40Effect,
            [EffectId.FishDead47] = OnPlayFish47EffectBomb,
            [EffectId.ShowAward] = m => ShowAwardTip(m.m_score),
            [EffectId.FortUpgrade] = m => ShowAtCannon("FortUpgrade", m, "ptsj", 5),
            [EffectId.FortClick] = m => ShowAtCannon("FortClick", m, "animation", 1.5),
            [EffectId.Yulei1] = _ => PlayEffectYuleiSm(),
            [EffectId.BossBossFishEffect] = m => PlaySeatEffectByChairId(m, "BossBossFishDeadEffect", PlayEffectBossBossFishDead),
            [EffectId.BossBossFishDead22_70] = PlayEffectBossBossFishDead22_70,
        };
        Stops = new()
        {
            [EffectId.Yulei1] = _ => StopEffectYuleiSm(),
            [EffectId.WaitStartEffect] = _ => GetHolon("Empty_WaitStartGame")?.Active = false,
        };
    }

    public static EffectMananger? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    /// <summary>Sends the message that shows an effect.</summary>
    /// <param name="at">Screen position.</param>
    /// <param name="seat">Screen position of the seat, 0 to 3.</param>
    /// <param name="boom">Id of a torpedo or item, or the type of a boss announcement.</param>
    public static void Show(EffectId effect, Vector3 at = default, int seat = 0, long score = 0, int kind = 0, int boom = -1, int boomCount = -1, int fish = -1) =>
        MsgCenter.Send(new MsgEffectData(MessageOf(effect), (int)effect, at.X, at.Y, seat, score, kind, boom, boomCount, fish, at.Z));

    public static void Hide(EffectId effect, int seat = 0) =>
        MsgCenter.Send(new MsgEffectData(effect is EffectId.BoomPrepare or EffectId.IceEffect ? RoomMessages.EndMark : RoomMessages.EndEffect, (int)effect, 0,
            0, seat, 0, -1, -1, -1, -1, -1));

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>The methods that show each effect. <see cref="Stops"/> has those that end the lasting ones.</summary>
    protected Dictionary<EffectId, Action<MsgEffectData>> Shows { get; }

    protected Dictionary<EffectId, Action<MsgEffectData>> Stops { get; }

    public void PlayEffectById(MsgBase msg)
    {
        if (msg is MsgEffectData effect && Shows.TryGetValue((EffectId)effect.m_effectId, out var play)) play(effect);
    }

    /// <summary>Shows effects that are stretched between two points.</summary>
    public void PlayEffectByIdSp(MsgBase msg)
    {
        if (msg is not MsgEffectData2 effect) return;
        if ((EffectId)effect.m_effectId is EffectId.FishDead47 or EffectId.FishDead38)
            OnPlayFish47EffectLine(effect, (EffectId)effect.m_effectId == EffectId.FishDead38);
    }

    public void StopPlayEffectById(MsgBase msg)
    {
        if (msg is MsgEffectData effect && Stops.TryGetValue((EffectId)effect.m_effectId, out var stop)) stop(effect);
    }

    private static Message<MsgEffectData> MessageOf(EffectId effect) => effect switch
    {
        EffectId.FortUpgrade or EffectId.FortClick or EffectId.Yulei1 => RoomMessages.ShowCannonEffect,
        EffectId.BossComeTipEffect => AppConst.FishType == FishType.Fish_3D ? RoomMessages.ShowEffect : RoomMessages.ShowBossEffect,
        (>= EffectId.BdBaoZhaEffect and <= EffectId.ScoreImage) or EffectId.BossAlarmEffect or EffectId.BossComeEffect or EffectId.BossBossComeEffect or EffectId.PigEffect => RoomMessages.ShowBossEffect,
        _ => RoomMessages.ShowEffect,
    };

    /// <summary>The picture with this name, or null if the effects have none.</summary>
    public Sprite? GetEffectSPrite(string name) => m_EffectSprite.GetValueOrDefault(name);

    protected override void OnCreated()
    {
        Instance = this;
        On(RoomMessages.ShowCannonEffect, PlayEffectById);
        On(RoomMessages.ShowBossEffect, PlayEffectById);
        On(RoomMessages.ShowEffect, PlayEffectById);
        On(RoomMessages.EndEffect, StopPlayEffectById);
        On(RoomMessages.EndMark, StopPlayEffectById);
        On(RoomMessages.ShowLightning, PlayEffectByIdSp);
        On(RoomMessages.ShowTide, PlayFishComeEffect);
        On(RoomMessages.ShowRedPacketEffect, PlayRedBagEffect);
        On(RoomMessages.ShowVipEnters, PlayVipEnter);
        On(RoomMessages.ShowNobleEnters, PlayFullVipEnter);
        On(RoomMessages.ShowGodWheel, PlayEffectSeaBossFishDead);
        AddFlights();
    }

    protected override void OnFirstRun()
    {
        m_cameraFish = [.. Scene.FindAllByTag("FishCamera").Select(static o => o.GetComponent<Camera>()).OfType<Camera>()];
        RequestTemplates();
        m_listSeatEffect = [.. new[] { "Effect_LeftTop", "Effect_RightTop", "Effect_RightBottom", "Effect_LeftBottom" }.Select(name => GetHolon(name)!)];
        foreach (var slot in m_listSeatEffect) slot.Active = false;
        foreach (var name in new[] { "Boss_Canvas", "Boss_TipCanvas", "Fish_Tip_Launch", "LaunchCanvas", "Empty_BossBossScoreTips", "Empty_JiangJuanTip",
            "Effect_Full", "Effect_YuLeiRoot", "Effect_Boom" })
            GetHolon(name)?.Active = false;
    }

    // ---- taking effects from their pools and giving them back

    private SceneObject? Take(string pool, Vector3 at, float scale = 1)
    {
        if (ObjectPool.GetSingleton().GetOut(pool) is not { } obj) return null;
        Place(obj, at, scale);
        return obj;
    }

    protected void Place(SceneObject obj, Vector3 at, float scale = 1)
    {
        obj.SetParent(Object, keepWorld: false);
        obj.SetAsLastSibling();
        obj.LocalPosition = at;
        obj.LocalAngles = Vector3.Zero;
        obj.LocalScale = new Vector3(scale);
    }

    private static void Return(string pool, SceneObject obj)
    {
        Tween.Kill(obj);
        ObjectPool.GetSingleton().RecoverObj(pool, obj);
    }

    /// <summary>Hides a large effect until its pictures are there. The sea doesn't wait for pictures, so it would appear in pieces.</summary>
    private static void ShowWhole(SceneObject effect)
    {
        Ahead.ShowAgain(effect);
        Wait(Time.Real + PictureWait);

        void Wait(double limit)
        {
            effect.Active = !Ahead.IsBusy || Time.Real > limit;
            if (!effect.Active) Tween.After(0, () => Wait(limit), realTime: true, effect, id: effect);
        }
    }

    private static void ReturnAfter(double seconds, string pool, SceneObject obj) => Tween.After(seconds, () => Return(pool, obj), realTime: true, obj);

    /// <summary>Plays an animation once and then returns the object to its pool.</summary>
    private static void PlayAndReturn(string pool, SceneObject obj, string animation)
    {
        if (obj.GetBelow<Skeleton>() is { } figure) figure.Play(animation, whenComplete: () => Return(pool, obj));
        else Log.Error("没有找到SkeletonAnimation");
    }

    private void PlayTimed(string pool, MsgEffectData msg) => PlayTimed(pool, msg, 3);

    protected void PlayTimed(string pool, MsgEffectData msg, double seconds)
    {
        CallBackFishSound?.Invoke(FishSoundType.CoinBigFish);
        if (Take(pool, new Vector3(msg.m_pointX, msg.m_pointY, 0), GoldManager.SizeOf(msg.m_chairId)) is { } effect) ReturnAfter(seconds, pool, effect);
    }

    private void PlayZhaoHuan(MsgEffectData msg)
    {
        if (ObjectPool.GetSingleton().GetOut("ZHEffect") is not { } effect || GetHolon("Empty_FishManager") is not { } sea) return;
        effect.SetParent(sea, keepWorld: false);
        effect.WorldPosition = new Vector3(msg.m_pointX, msg.m_pointY, msg.m_pointZ);
        effect.LocalScale = Vector3.One;
        ReturnAfter(3, "ZHEffect", effect);
    }

    // ---- effects at a seat

    /// <summary>Shows a catch at its seat, or for tickets (kinds 59 to 65) where the fish was.</summary>
    private void PlaySeatEffectByChairId(MsgEffectData msg, string pool, Action<SceneObject, MsgEffectData> play)
    {
        if (ObjectPool.GetSingleton().GetOut(pool) is not { } effect) return;
        if (IsTicket(msg.m_fishKind)) Place(effect, ModifyPos(msg.m_pointX, msg.m_pointY, 0));
        else PutInSlot(effect, msg.m_chairId, GoldManager.SizeOf(msg.m_chairId));
        play(effect, msg);
    }

    protected static bool IsTicket(int kind) => kind is >= 59 and <= 65;

    private void PutInSlot(SceneObject effect, int seat, float scale)
    {
        var slot = m_listSeatEffect[seat];
        slot.Active = true;
        effect.SetParent(slot, keepWorld: false);
        effect.SetAsLastSibling();
        effect.LocalPosition = Vector3.Zero;
        effect.LocalScale = new Vector3(scale);
    }

    /// <summary>Returns an effect to its pool, and hides its parent at the seat if that is empty.</summary>
    private void ReturnFromSlot(string pool, SceneObject effect)
    {
        var slot = effect.Parent;
        Return(pool, effect);
        CloseIfEmpty(slot);
    }

    private void CloseIfEmpty(SceneObject? slot)
    {
        if (slot != null && slot != Object && !slot.Children.Any(static c => c.Active)) slot.Active = false;
    }
}
