using Client.Boot;
using Client.Framework;
using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>Background of the 3D sea: one of four pictures with reefs in front, drifting slowly from side to side.</summary>
public sealed class LaunchManager : FishRedPackageBase
{
    private const float Reach = 58;
    private const double Seconds = 40;

    /// <summary>Colours of the reefs for each background: dark tones of the water's colour.</summary>
    private static readonly Color[] ReefColors = [new(0x1C, 0x66, 0xC8), new(0x78, 0x48, 0xC8), new(0x1C, 0x88, 0x98), new(0x30, 0x38, 0xA8)];

    protected override void OnCreated()
    {
        GetHolon("Effect_BossBg")?.Active = false;
        On(RoomMessages.SceneIndex, ResetBg);
    }

    protected override void OnFirstRun()
    {
        if (GetHolon("Sprite_LaunchBg") is not { } sea) return;
        sea.LocalPosition = sea.LocalPosition with { X = Reach };
        sea.TweenX(-Reach, Seconds).Ease(Ease.InOutSine).Loops(-1, LoopKind.YoYo);
    }

    private void ResetBg(int id)
    {
        if (id is < 0 or > 3) return;
        Show("Sprite_LaunchBg", $"bj{id}");
        Show("Sea_Middle", $"bj{id}_mid");
        Show("Sea_Near", $"bj{id}_near");
        foreach (var reef in new[] { "Reef_Left", "Reef_Right" }) GetUIComponent<Image>(reef)?.Color = ReefColors[id];
    }

    private void Show(string layer, string picture) => ResourceFactory.LoadRes(false, "fish_image3", picture + ".png", value =>
    {
        if (value.OfType<Sprite>().FirstOrDefault() is { } sea) GetUIComponent<SpriteRenderer>(layer)?.Sprite = sea;
        else Log.Error($"3D加载背景失败！！ id:{picture}");
    });
}
