using System.Numerics;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Ui;

/// <summary>Short messages that don't interrupt the player.</summary>
public sealed partial class GlobalTip
{
    /// <summary>Height above an open award, whose prizes a message in the middle would cover.</summary>
    private const float AboveAward = 240;

    private FloatingTip _flyTip = null!;
    private FloatingTip _flyGameTip = null!;

    /// <summary>Whether the player is looking at an award, which nothing should cover.</summary>
    public static bool IsAwardOpen => Scene.Find("Empty_AwardTip") != null;

    /// <summary>Shows a message in the middle of the screen, or above an open award. It can contain tags for colours.</summary>
    public void ShowFlyTips(string _str) => _flyTip.Show(_str);

    /// <summary>Tells the player that a button can't work, because data from the server are missing.</summary>
    public static void TellNoData() => Instance?.ShowFlyTips("获取数据失败!请稍候重试");

    /// <summary>Shows a message above the middle of the sea.</summary>
    public void ShowFlyGameTips(string _str) => _flyGameTip.Show(_str);

    /// <summary>Removes the messages that are visible, for example because they would cover an award.</summary>
    public void HideFlyTips()
    {
        _flyTip.Hide();
        _flyGameTip.Hide();
    }

    public void ShowUseCallFishTip(string userName, int fishKind) =>
        ShowFlyTips($"玩家“{TextLayout.Escape(userName)}”召唤了一条“{Define.FishName(Define.Fish3DNameForKind, fishKind)}”");

    private void CreateFloatingTips()
    {
        _flyTip = new FloatingTip(Object, () => Request("Empty_FlyTipMsg.prefab", TipMessages.FloatingTip), static (tip, group) =>
        {
            var height = IsAwardOpen ? AboveAward : 0;
            tip.AnchoredPosition = new Vector2(0, height);
            return new Sequence()
                .Append(group.TweenFade(1, 0.2)).Join(tip.TweenAnchoredY(height + 10, 0.1).Loops(2, LoopKind.YoYo))
                .Interval(2)
                .Append(group.TweenFade(0, 0.4)).Join(tip.TweenAnchoredY(height + 50, 0.4));
        });
        _flyGameTip = new FloatingTip(Object, () => Request("Empty_GameMsg.prefab", TipMessages.GameTip), static (tip, group) =>
        {
            var height = IsAwardOpen ? AboveAward : 108;
            tip.AnchoredPosition = new Vector2(0, height);
            return new Sequence()
                .Append(group.TweenFade(1, 0.4)).Join(tip.TweenAnchoredY(height + 50, 0.4))
                .Interval(2.2)
                .Append(group.TweenFade(0, 0.6));
        });
    }
}
