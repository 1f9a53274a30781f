using System.Numerics;
using Client.Boot;
using Client.Framework;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;

namespace Client.Games.GameWhacMole;

/// <summary>Shows the effects of strikes. If an effect stands for a win, the seat gets its coins at the end of the effect.</summary>
public sealed partial class EffectManager : WhacMoleBase
{
    private const double ShakeSeconds = 1;
    private const float ShakeReach = 10;

    /// <summary>Where a hammer is drawn. Unlike the places of holes, the distance is the same in every window.</summary>
    private static readonly Vector3 BesideTheHole = new(100, 30, 0);

    /// <summary>Effects that cover the room and are destroyed when they end.</summary>
    private readonly List<SceneObject> _banners = [];

    /// <summary>Number of effects that currently block touches.</summary>
    private int _masks;

    public CallBackWhacHoleSound? CallBackFishSound { get; set; }

    protected override void OnCreated()
    {
        On(MoleMessages.ClearEffects, ClearAllEffect);
        On(MoleMessages.ShowIce, seconds => ShowIceEffect(seconds));
        On(MoleMessages.ShowCrown, ShowKingEffect);
        On(MoleMessages.BoxOpened, ShowBoxAward);
        On(MoleMessages.ShowCheckPoint, ShowCheckPointEffect);
        On(MoleMessages.ShowThunder, ShowThunderEffect);
        On(MoleMessages.ShowDeadMole, PlayDeadByID);
        On(MoleMessages.ShowBomb, ShowBombEffect);
        On(MoleMessages.ShowDice, ShowDiceEffect);
        On(MoleMessages.ShowFoundBox, ShowGetBox);
        On(MoleMessages.ShowHammer, PlayHummerItem);
        On(MoleMessages.ShowBossBomb, PlayBossBomb);
        On(MoleMessages.Shake, ShakeCramer);
    }

    protected override void OnFirstRun()
    {
        GetHolon("Effect_King")?.Active = false;
        GetHolon("Effect_Mask")?.Active = false;
        var pool = ObjectPool.GetSingleton();
        pool.Load(WhacMoleFour.Bundle, "Effect_ThunderItem", "Effect_ThunderItem");
        pool.Load(WhacMoleFour.Bundle, "Effect_BombItem", "Effect_BombItem");
        pool.Load(WhacMoleFour.Bundle, "WhacMoleDead", "WhacMoleDead");
        pool.Load(WhacMoleFour.Bundle, "BoxAwardItem", "Effect_BoxItem");
        pool.Load(WhacMoleFour.Bundle, "HammerItem", "Effect_HammerItem");
        pool.Load(WhacMoleFour.Bundle, "HammerItemOther", "Effect_HammerItemOther");
    }

    // ---- effects at a hole

    /// <summary>Shows the beaten mole with its own skin. Does nothing if the hole is already empty.</summary>
    private void PlayDeadByID(int hole)
    {
        var caves = CaveManager.Instance!;
        if (caves.SkinOf(hole) is not "" and var skin) Play("WhacMoleDead", caves.GetType1PosById(hole), "Animation1", skin: skin);
    }

    private void PlayHummerItem(Msg<int, int, int, int> strike)
    {
        var (hole, scene, level, seat) = (strike.value1, strike.value2, strike.value3, strike.value4);
        var own = seat == Self;
        Play(own ? "Effect_HammerItem" : "Effect_HammerItemOther", PlaceOf(hole, scene) + (BesideTheHole / new Vector3(Window.Stretch, 1)), $"Animation{level}{(own ? "" : "_2")}");
    }

    private void ShowKingEffect(Vector3 position)
    {
        if (GetHolon("Effect_King") is not { } crown) return;
        crown.Active = true;
        crown.LocalPosition = position;
        WhacMoleFour.SetSGAnimation(crown.GetBelow<Skeleton>(), "Animation1", false, () => crown.Active = false);
    }

    private void ShakeCramer()
    {
        var cameras = Scene.FindAllByTag("FishCamera");
        Tween.Value(0f, 1f, ShakeSeconds, _ =>
        {
            var random = Host.Current.Random;
            var (y, x) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            Move(new Vector2(x, y) * (ShakeReach * MathF.Sqrt(random.NextSingle())));
        }).Owner(this).OnComplete(() => Move(Vector2.Zero));

        void Move(Vector2 to)
        {
            foreach (var camera in cameras) camera.LocalPosition = new Vector3(to, camera.LocalPosition.Z);
        }
    }

    private void ShowIceEffect(int seconds)
    {
        if (seconds == 0) return;
        Close(Find("Effect_Ice"));
        if (Open("Effect_Ice") is not { } ice) return;
        WhacMoleFour.SetSGAnimation(ice.GetBelow<Skeleton>(), "Animation1", true);
        var label = ice.FindBelow("Effect_IceTipTxt")?.GetComponent<Text>();
        Tween.Value((float)seconds, 0f, seconds, left => label?.Value = MathF.Floor(left).ToString()).Ease(Ease.Linear).Target(ice)
            .OnComplete(() => Close(ice));
    }

    /// <summary>Lets a box jump in its hole and fly to the button for boxes.</summary>
    private void ShowGetBox(int hole)
    {
        if (Take("Effect_BoxItem", CaveManager.Instance!.GetType1PosById(hole)) is not { } box) return;
        CallBackFishSound?.Invoke(WhacSoundType.BoxOpen);
        var button = GetHolon("Button_Once")!;
        new Sequence()
            .Append(box.TweenJump(box.LocalPosition, 40, 2, 0.35))
            .Append(box.TweenWorld(button.WorldPosition, 0.5).Ease(Ease.InQuad))
            .OnComplete(() =>
            {
                ObjectPool.GetSingleton().RecoverObj("Effect_BoxItem", box);
                button.TweenPunchScale(new Vector3(0.3f, 0.3f, 0), 0.4);
                ButtonManager.Instance?.RefreshBoxCount(true);
            });
    }

    private static Vector3 PlaceOf(int hole, int scene) =>
        scene == BossField ? CaveManager.Instance!.GetType2PosById(hole) : CaveManager.Instance!.GetType1PosById(hole);

    // ---- effects from the pool, and effects that are used only once

    /// <summary>Shows an effect from the pool in front of those that are already there, but behind the menu and everything that covers the room.</summary>
    private SceneObject? Take(string name, Vector3 at)
    {
        var effect = ObjectPool.GetSingleton().GetOut(name);
        effect?.SetParent(Object, keepWorld: false);
        effect?.SetAsLastSibling();
        effect?.SiblingIndex = GetHolon("Menu_Area")!.SiblingIndex;
        effect?.LocalPosition = at;
        return effect;
    }

    /// <summary>Plays an effect from the pool once.</summary>
    private void Play(string name, Vector3 at, string animation, Action? done = null, string skin = "")
    {
        var effect = Take(name, at);
        var figure = effect?.GetBelow<Skeleton>();
        figure?.Skin = skin;
        WhacMoleFour.SetSGAnimation(figure, animation, false, () =>
        {
            if (effect != null) ObjectPool.GetSingleton().RecoverObj(name, effect);
            done?.Invoke();
        });
    }

    /// <summary>Creates an effect that covers the room. Its bundle is already loaded, so the effect is there immediately.</summary>
    private SceneObject? Open(string name, SceneObject? parent = null)
    {
        SceneObject? banner = null;
        ResourceFactory.LoadRes(true, WhacMoleFour.Bundle, name + ".prefab", value => banner = (value[0] as SceneObject)?.Clone(parent ?? Object));
        if (banner != null) _banners.Add(banner);
        return banner;
    }

    private void Close(SceneObject? banner)
    {
        if (banner == null || !_banners.Remove(banner)) return;
        banner.Destroy();
    }

    private void Mask(bool on)
    {
        _masks = Math.Max(0, _masks + (on ? 1 : -1));
        GetHolon("Effect_Mask")?.Active = _masks > 0;
    }

    /// <summary>Removes all effects, because the server has sent the whole table again.</summary>
    private void ClearAllEffect()
    {
        Tween.Kill(_banners);
        foreach (var banner in _banners.ToArray()) Close(banner);
        _masks = 0;
        Mask(false);
    }
}
