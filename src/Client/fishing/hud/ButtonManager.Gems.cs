using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// The row of lucky gems from catches. The player can drag one out to discard it, or exchange them all.
public partial class ButtonManager
{
    private const string GemPool = "Empty_LuckSton_Item";
    private const float GemStep = 75;
    private const int MostGems = 6;

    /// <summary>Names of the gem combinations, from the lowest to the highest.</summary>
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

    /// <summary>Adds a gem to the row. A gem without a colour stands for an empty place.</summary>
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

    /// <summary>Discards a gem that was dropped outside the row. If the server refuses, the gem moves back.</summary>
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

    /// <summary>Shows the gems that are left after an exchange. Its award was already added and shown.</summary>
    private void ReceiveOptionLuckSton(CMD_S_GemstonResult result)
    {
        if (result.wChairID == Data.m_accountData.m_wChairID && result.cbOperateID != 0) RefreshMyLuckStons(result.cbGemstonInfo, result.cbChangeType);
    }
}
