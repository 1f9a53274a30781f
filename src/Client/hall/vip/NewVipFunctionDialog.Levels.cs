/*
 * Draws the page of a single noble level and lets the player move through the levels. Arrows and
 * swipes both go through Turn, which checks the range, has RefreshItemsDetail redraw everything
 * for the new CurIndex, and then slides the page in. The gift part also needs VipFuntion, so
 * ShowLevelGift is called again when that data arrives.
 */
using Client.Boot;
using Client.Tables;
using Engine;

namespace Client.Hall;

// Shows one noble level at a time, with its frame, cannon, privileges and gift.
public sealed partial class NewVipFunctionDialog
{
    private const float Swipe = 40;
    private const float FrameSize = 84;

    /// <summary>Animated cannons by their level.</summary>
    private readonly Dictionary<int, SceneObject> cache = [];

    /// <summary>The level that is shown.</summary>
    private int CurIndex;

    public void OnClickLeftButton() => Turn(-1);

    public void OnClickRightButton() => Turn(1);

    public void RefreshItemsDetail(int _vip)
    {
        CurIndex = Math.Clamp(_vip, 1, NobleLevels.Highest);
        Write("Text_Display_Privilege",
            $"{NobleLevels.Price(CurIndex)}\n{NobleLevels.Privileges(CurIndex, Define.VipCannon3DName.GetValueOrDefault(CurIndex, ""))}");
        Write("Text_Display_VipLevel", $"贵族{CurIndex}");
        Write("Text_Display_Cannon", Define.VipCannon3DName.GetValueOrDefault(CurIndex, ""));
        SetPicture("Image_Display_Level", Hall.Instance?.GetHallAtlas($"viplevel_{CurIndex}"));
        if (GetHolon("Empty_Display_Frame") is { } frame) ResourceFactory.LoadVipBorder(CurIndex, frame, FrameSize, FrameSize);
        GetHolon("Empty_Display_Own")?.Active = CurIndex <= Me.m_MemberOrder;
        CannonPreview(CurIndex);
        ShowLevelGift();
        GetHolon("Button_Display_Right")?.Active = CurIndex < NobleLevels.Highest;
        GetHolon("Button_Display_Left")?.Active = CurIndex > 1;
    }

    /// <summary>Lets the player change the level by dragging.</summary>
    private void AddSwipes()
    {
        if (GetHolon("Empty_VipFunction_Display")?.GetOrAddComponent<PointerListener>() is not { } listener) return;
        listener.Add(PointerKind.Drag, _ => { });
        listener.Add(PointerKind.EndDrag, data =>
        {
            var way = data.Position.X - data.PressPosition.X;
            var before = CurIndex;
            // A drag to the left leads to the next level: pressed at 500 and released at 430, way
            // is -70, which exceeds the threshold of 40 and turns by 1.
            if (Math.Abs(way) > Swipe) Turn(way < 0 ? 1 : -1);
            // Turn does nothing at either end, so the level is compared to keep a swipe without
            // effect silent.
            if (CurIndex != before) CallBackHallSound?.Invoke(HallSoundType.Click);
        });
    }

    private void Turn(int by)
    {
        if (CurIndex + by < 1 || CurIndex + by > NobleLevels.Highest) return;
        RefreshItemsDetail(CurIndex + by);
        if (GetHolon("Empty_Display_Level") is not { } page) return;
        // Stops a slide that is still running, which would otherwise move the page along with the
        // new one.
        Tween.KillTarget(page);
        // The page starts 70 to the right for the next level and 70 to the left for the previous
        // one.
        page.LocalPosition = page.LocalPosition with { X = by * 70 };
        page.TweenX(0, 0.25).Ease(Ease.OutBack);
    }

    private void CannonPreview(int level)
    {
        if (GetHolon("Empty_Display_Cannon") is not { } stage) return;
        // Cached cannons stay on the stage, so all are hidden before the wanted one is shown.
        foreach (var other in stage.Children) other.Active = false;
        if (!cache.TryGetValue(level, out var cannon)) cannon = cache[level] = ConnonDemo.GetDemo(Tables.Fish3D.Define.CannonId(0, level), stage);
        cannon.Active = true;
    }

    private void ShowLevelGift()
    {
        // Before the data arrives, or for a level without a gift, this is null and the gift area
        // is hidden.
        var gift = VipFuntion?.VipLevelGift.FirstOrDefault(gift => gift.wVipLevel == CurIndex);
        GetHolon("Empty_Display_Gift")?.Active = gift != null;
        if (gift != null) FillLevelGift(GetHolon("Empty_Display_Goods")!, gift);
    }
}
