using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Luck gems: a row that catches fill. One is thrown away by dragging it out; the server judges what the others make.
public partial class ButtonManager
{
    private const string GemPool = "Empty_LuckSton_Item";
    private const float GemStep = 75;
    private const int MostGems = 6;

    /// <summary>The names of the combinations, the best one last.</summary>
    public static readonly string[] LuckStonCards = ["", "无组合", "双同色", "小撞色", "三同色", "渐变色", "同型", "撞色", "四同色", "至尊渐变"];

    private readonly List<SceneObject> _gems = [];

    private void RefreshMyLuckStons(byte[] gems, byte combination)
    {
        foreach (var gem in _gems) ObjectPool.GetSingleton().RecoverObj(GemPool, gem);
        _gems.Clear();
        var held = FishManager.Instance?.MyLuckStons;
        held?.Clear();
        held?.AddRange(gems);
        foreach (var gem in gems) AddGem(gem);
        ShowCombination(combination);
    }

    private void RefreshMyLuckSton(byte gem, byte combination)
    {
        AddGem(gem);
        ShowCombination(combination);
    }

    /// <summary>An empty place is a gem without a number.</summary>
    private void AddGem(byte gem)
    {
        if (DataManager.GetCardColor(gem) == 0 || _gems.Count >= MostGems || GetHolon("Empty_LuckSton_Root") is not { } row) return;
        ObjectPool.GetSingleton().SaveObjMode(GemPool, Bundles.Template($"hall_prefab/{GemPool}.prefab"));
        if (ObjectPool.GetSingleton().GetOut(GemPool) is not { } item) return;
        item.SetParent(row, keepWorld: false);
        item.Name = $"Item_{_gems.Count}";
        item.LocalPosition = new Vector3((GemStep * _gems.Count) - 150, 0, 0);
        item.LocalScale = Vector3.One;
        _gems.Add(item);
        item.GetComponent<Image>()!.Sprite = GetButtonManagerSprite($"luckston_{DataManager.GetCardValue(gem)}_{DataManager.GetCardColor(gem)}");
        var drag = item.GetOrAddComponent<DragItem>();
        drag.InitDragItem(item.LocalPosition, gem);
        drag.CallBackDragEnd = OnGemDropped;
        item.TweenPunchScale(new(0.4f, 0.4f, 0), 0.4);
    }

    private void ShowCombination(byte combination)
    {
        Show("Empty_LuckStonExchange", combination != 0);
        Write("Text_lucktonZHtip", LuckStonCards.ElementAtOrDefault(combination) ?? "");
    }

    /// <summary>Out of the row, up or down or beside it, is away; a gem that the server does not take goes back.</summary>
    private void OnGemDropped(SceneObject item, Vector2 source, Vector2 destination, byte gem)
    {
        var isAway = Math.Abs(destination.X) > 220 || Math.Abs(destination.Y - source.Y) > 65;
        if (isAway) DataManager.Instance?.Ask<CMD_S_GemstonResult>(this, TableRequests.GiveGems.Of(0, gem), static (_, _) => { }, GoBack);
        else GoBack();

        void GoBack() => item.TweenMove(source.X, source.Y, 0.1);
    }

    private void OnClickLuckStonExchange()
    {
        DataManager.Instance?.Ask<CMD_S_GemstonResult>(this, TableRequests.GiveGems.Of(1, 0), static (_, award) => award.Show());
    }

    /// <summary>What the exchange brings is booked and told already.</summary>
    private void ReceiveOptionLuckSton(CMD_S_GemstonResult result)
    {
        if (result.wChairID == Data.m_accountData.m_wChairID && result.cbOperateID != 0) RefreshMyLuckStons(result.cbGemstonInfo, result.cbChangeType);
    }
}
