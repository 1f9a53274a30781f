using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Effects that move or cover the whole screen, and some at the seats.
public partial class EffectMananger
{
    private const string FullEnter = "Effect_VipFullEnter";

    /// <summary>Distance from the wave's position to the middle of its water, and how far it moves on beyond the screen.</summary>
    private const float WaveMiddle = 700, WaveGap = 64;

    private Camera[] m_cameraFish = [];
    private int _tides;
    private SceneObject? IceEffect;

    /// <summary>Shakes the sea, gradually less.</summary>
    public void ShakeCramer() => Tween.Value(10f, 0f, 0.35, reach => MoveCameras(Inside(reach))).Ease(Ease.Linear).Owner(this);

    /// <summary>Stops the game for a moment, with a flash and a shake, when the player has caught a great fish.</summary>
    public void Strike()
    {
        Time.Scale = 0;
        Tween.After(0.06, static () => Time.Scale = 1, realTime: true, owner: null);
        if (GetHolon("Effect_Strike") is { } flash)
        {
            flash.Active = false;
            flash.Active = true;
        }
        ShakeCramer();
    }

    /// <summary>Flashes the whole screen.</summary>
    public void PlayEffectBoom(bool show)
    {
        if (GetHolon("Effect_Boom") is not { } flash) return;
        flash.Active = false;
        flash.Active = show;
        if (show) ShakeCramer();
    }

    private void MoveCameras(Vector2 to)
    {
        foreach (var camera in m_cameraFish) camera.Object.LocalPosition = new Vector3(to, camera.Object.LocalPosition.Z);
    }

    private static Vector2 Inside(float radius)
    {
        var random = Host.Current.Random;
        var (y, x) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        return new Vector2(x, y) * (radius * MathF.Sqrt(random.NextSingle()));
    }

    /// <summary>Moves a wall of water across the screen.</summary>
    /// <param name="passing">Called in every frame with the part of the screen, 0 to 1, that the wave has passed.</param>
    public void SweepWave(Action<float>? passing = null) => ResourceFactory.LoadRes(true, Effects, "Effect_WaveSkelda.prefab", value =>
    {
        if (value is not [SceneObject template, ..]) return;
        var wave = template.Clone(Object);
        wave.LocalScale = new Vector3(1, GameFishDefine.ScreenY, 1);

        // A wide window stretches the sea's coordinates, but not the wave.
        var stretch = Window.Stretch.X;
        wave.LocalPosition = template.LocalPosition with { X = template.LocalPosition.X / stretch };

        // Without its pictures, the wave would be a plain rectangle.
        Tween.When(static () => !Texture.AreMissed, PictureWait, () => wave.TweenX(Define.Screen.X + (WaveGap / stretch), 2)
            .OnUpdate(() => passing?.Invoke(Math.Clamp((wave.LocalPosition.X + (WaveMiddle / stretch)) / Define.Screen.X, 0, 1)))
            .OnComplete(wave.Destroy), wave);
    });

    /// <summary>Shows a tide: a wall of water that uncovers the new background.</summary>
    private void PlayFishComeEffect()
    {
        var canvas = GetHolon("LaunchCanvas")!;
        canvas.Active = true;
        var old = GetUIComponent<Image>("Launch_LastBg")!;
        old.FillAmount = 1;
        var tide = ++_tides;
        SweepWave(part =>
        {
            // The next tide may have started, or the player may have left.
            if (tide != _tides || !canvas.Active) return;
            old.FillAmount = 1 - part;
            if (part < 1) return;
            canvas.Active = false;
            PlayGameMusic();
        });
        var tip = GetHolon("Fish_Tip_Launch")!;
        tip.Active = true;
        Tween.After(1.5, () => tip.Active = false, realTime: true, tip);
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[7]}");
    }

    private static void PlayGameMusic() => Scene.Find("Fish")?.GetComponent<Fish>()?.PlayGameMusic();

    /// <summary>Shows ice on the screen until 2.5 seconds after the last call.</summary>
    private void PlayIceEffect()
    {
        const string id = "EffectManagerIce";
        Tween.Kill(id);
        if (IceEffect == null)
        {
            ResourceFactory.LoadRes(true, Effects, "Effect_Ice.prefab",
                value => IceEffect = (value is [SceneObject template, ..] ? template : null)?.Clone(Object));
            IceEffect?.LocalPosition = new Vector3(Define.Screen / 2, 0);
        }
        if (IceEffect is not { } ice) return;
        ice.Active = true;
        var flakes = ice.GetBelow<Particles>();
        flakes?.Play();
        Tween.After(2.5, () =>
        {
            flakes?.Stop();
            ice.Active = false;
        }, realTime: false, ice, id);
    }

    private void PlayVipEnter(int seat, int level)
    {
        const string pool = "EffectVipEnter";
        if (level > 99 || ObjectPool.GetSingleton().GetOut(pool) is not { } effect) return;
        PutInSlot(effect, seat, 72);
        effect.Find("Level_n")!.GetComponent<Text>()!.Value = level.ToString();
        effect.GetBelow<Skeleton>()!.Play($"VIP{level}", whenComplete: () => ReturnFromSlot(pool, effect));
    }

    /// <summary>Announces a player with a high VIP level on a banner across the screen. Others are skipped while it is shown.</summary>
    private void PlayFullVipEnter(Msg<int, int, string, string> msg)
    {
        var full = GetHolon("Effect_Full")!;
        if (full.Active) return;
        full.Active = true;
        Tween.Kill(FullEnter);
        var panel = full.Find(FullEnter + "/Effect_UserInfo")!;
        var head = panel.Find("Head_bg/mask/head")!.GetComponent<Image>()!;
        ResourceFactory.LoadRes(false, "common_image2", "defaultHeadImg.png", value => head.Sprite = value.OfType<Sprite>().FirstOrDefault());
        WebImageDataMgr.Instance.ShowHead(head, msg.value4);
        panel.Find("VIP_bg/Text")!.GetComponent<Text>()!.Value = msg.value2.ToString();
        panel.Find("UserName_bg/Text")!.GetComponent<Text>()!.Value = msg.value3;
        panel.LocalPosition = new Vector3(-1500, 0, 0);
        new Sequence()
            .Interval(0.5)
            .Append(panel.TweenX(0, 0.5).Ease(Ease.OutBack))
            .Interval(1.5)
            .Append(panel.TweenX(1500, 1).Ease(Ease.InOutCirc))
            .Id(FullEnter)
            .OnComplete(() =>
            {
                full.Active = false;
                panel.LocalPosition = new Vector3(-1500, 0, 0);
            });
    }

    private void ShowAtCannon(string pool, MsgEffectData msg, string animation, double seconds)
    {
        if (Take(pool, new Vector3(msg.m_pointX, msg.m_pointY, 0)) is not { } effect) return;
        effect.GetBelow<Skeleton>()?.Play(animation);
        ReturnAfter(seconds, pool, effect);
    }
}
