using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Adds the fish that the server announces one by one.
public partial class FishManager
{
    private const int Tickets = 59;
    private const int Depth = 10;
    private const int FirstDepth = 2100;
    private const int LastDepth = 2900;

    /// <summary>Kinds of fish that have a template of their own.</summary>
    private static readonly HashSet<int> SpecialFishKindID = [24, 27, 29, 30, 38, 47, 69];

    private readonly HashSet<int> _reportedKinds = [];
    private int m_nFishZ = FirstDepth;
    private bool _reportedMissingConfig;

    public static bool IsSpecialFish(int kind) => SpecialFishKindID.Contains(kind);

    /// <summary>Adds a fish to the sea. Returns null if its id exists already or its template is missing.</summary>
    /// <param name="curves">Curves of the fish's path; without any, the fish stays in place.</param>
    /// <param name="lastSmall">Up to this kind, each fish gets its own depth.</param>
    public FishItem? AddFish(FishItemData data, BezierTool[] curves, int lastSmall)
    {
        if (m_dicFishItem.ContainsKey(data.m_nFishId))
        {
            LogToFile.Log($"创建已经存在的鱼客户端返回 fishID:{data.m_nFishId}");
            return null;
        }
        if (ObjectPool.GetSingleton().GetOut("FishItem") is not { } obj) return null;
        obj.SetParent(Object, keepWorld: false);
        var fish = Prepare(obj, data);
        m_dicFishItem[data.m_nFishId] = fish;
        fish.bezierGroup = curves;
        fish.InitFishItem(this, data, data.m_nFishKind <= lastSmall ? NextDepth() : DepthOf(data.m_nFishKind));
        return fish.m_fFishData == null ? null : fish;
    }

    /// <summary>Turns an object from the pool into a fish.</summary>
    protected virtual FishItem Prepare(SceneObject obj, FishItemData data)
    {
        var fish = obj.GetOrAddComponent<FishItem>();
        data.m_isSpecial = IsSpecialFish(data.m_nFishKind);
        fish.m_listSpritesActive = data.m_isSpecial ? [] : FramesOf(data.m_nFishKind is > Tickets and <= 65 ? Tickets : data.m_nFishKind);
        fish.m_listSpritesOther = data.m_nFishKind is 38 or 47 or 69 ? FramesOf(data.m_nOtherFishKindId) : [];
        return fish;
    }

    /// <summary>Depth of large fish.</summary>
    protected virtual float DepthOf(int kind) => Depth;

    protected virtual void CreateFishes(CMD_S_FishTrace trace)
    {
        if (Config is not { } config)
        {
            ReportMissingConfig();
            return;
        }
        var data = new FishItemData
        {
            m_nOtherFishKindId = trace.Fun_fish_Kind,
            m_offSet = new Vector2(trace.path_offset_.x, trace.path_offset_.y),
            nBaseMul = trace.nBaseMul,
        };
        data.initFishData(trace.fish_id, trace.fish_kind, config.fish_speed[trace.fish_kind], trace.path_delay_, config.bSmallPiranha);
        AddFish(data, CurvesOf(trace), SeaRules.Current.LastSmallFish);
    }

    protected virtual string NoConfig => "游戏配置失败，点击确定退出房间。";

    private void ReportMissingConfig()
    {
        if (_reportedMissingConfig) return;
        _reportedMissingConfig = true;
        GlobalTip.Instance?.ShowErrorTip(NoConfig, () =>
        {
            AppConst.NextLevel = GameServerServerLevel.FishUnUse;
            RoomMessages.ToHall.Send();
        });
    }

    private List<Sprite> FramesOf(int kind)
    {
        if (m_dicSpritesActive.TryGetValue(kind, out var frames)) return frames;
        if (_reportedKinds.Add(kind)) LogToFile.Log($"当前没有资源的鱼的ID{(FishKind)kind}");
        return [];
    }

    private int NextDepth() => m_nFishZ = m_nFishZ + 10 > LastDepth ? FirstDepth : m_nFishZ + 10;
}
