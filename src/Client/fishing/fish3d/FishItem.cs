using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Tables;
using Engine;
using System.Numerics;
using Define = Client.Tables.Fish3D.Define;

namespace Client.Fishing.Fish3D;

/// <summary>A solid fish. It dances from time to time, shudders when it is hit, and rolls over when it dies.</summary>
public sealed class FishItem : GameFishRedPackage.FishItem
{
    /// <summary>The super boss of the 3D sea, which no single catch kills.</summary>
    public const int SuperBoss = 51;

    private const string Look = "Image_Fish";
    private const string Physics = "physics";
    private const int FirstDancer = 20;

    // What stands on a fish can be read whichever way it swims.
    internal static readonly Vector3 UprightText = new(0.01f, 0.01f, 1);
    private static readonly Vector3 MirroredText = new(-0.01f, 0.01f, 1);

    private static readonly HashSet<int> Tickets = [.. Enumerable.Range(59, 7)];

    private SceneObject _holder = null!;
    private SceneObject? _model;
    private ModelRenderer? _figure;
    private Text? _text;
    private EffectId? _told;

    /// <summary>Somebody has called it: it comes out of a whirl where it first stands.</summary>
    public bool IsSummoned { get; set; }

    /// <summary>The name of a kind's figure in the pool.</summary>
    public static string ModelOf(int kind) => Enum.GetName((FishKind)kind) ?? kind.ToString();

    protected override bool Freezes => m_fFishData is { m_nFishKind: not SuperBoss };

    public override void OnCrashFishEnter()
    {
        if (m_bIsFrozen || m_bIsCatch) return;
        base.OnCrashFishEnter();
        if (_figure is not { } figure || figure.IsPlaying("behit")) return;
        figure.CrossFade("behit");
        figure.Queue("move");
    }

    protected override void OnCreated() => _holder = Find(Look) ?? throw new InvalidOperationException($"the fish's template has no \"{Look}\"");

    /// <summary>Who comes late finds it where the others see it.</summary>
    protected override float TimeOnNextCurve(FishItemData data) => data.m_fDelayTime - (1 / data.m_fSpeedScale);

    protected override Vector2[] AnchorsOf(int kind) => Define.Anchors(kind);

    protected override bool Dress(FishItemData data, float z)
    {
        var kind = data.m_nFishKind;
        _model = ObjectPool.GetSingleton().GetOut(ModelOf(kind));
        if (_model == null) return false;
        _model.SetParent(_holder, keepWorld: false);
        _model.LocalPosition = Vector3.Zero;
        if (_model.Find(Physics) is { } physics) (data.obbwidth, data.obbheight) = ((int)(physics.Size.X * Upright.X), (int)(physics.Size.Y * Upright.Y));
        _figure = _model.GetBelow<ModelRenderer>();
        if (_figure is { } figure)
        {
            (figure.Color, figure.Ice, figure.TimeScale) = (Color.White, 0, 1);
            figure.Play();
        }
        _text = _model.GetBelow<Text>();
        WriteTickets(_model, kind);
        if (kind >= FirstDancer) CallAfter(NextDance(), Dance);
        return true;
    }

    /// <summary>How many a fish of tickets carries.</summary>
    internal static void WriteTickets(SceneObject figure, int kind)
    {
        if (Tickets.Contains(kind)) figure.GetBelow<Text>()?.Value = $"{FishDataMgrRedpackage.Instance.m_gameConfig?.fish_multiple[kind]}";
    }

    protected override void Undress(int kind)
    {
        CancelCalls(Dance);
        if (kind == SuperBoss) (GameFishRedPackage.EffectMananger.Instance as EffectMananger)?.ReSetBossTips();
        if (_figure != null) Tween.KillTarget(_figure);
        if (_model != null) ObjectPool.GetSingleton().RecoverObj(ModelOf(kind), _model);
        (_model, _figure, _text) = (null, null, null);
    }

    protected override void Animate()
    {
    }

    /// <summary>The ice grows over it, and is gone at once.</summary>
    protected override void PauseLook(bool paused)
    {
        if (_figure is not { } figure) return;
        Tween.KillTarget(figure);
        figure.TimeScale = paused ? 0 : 1;
        figure.Ice = 0;
        if (paused) Tween.Value(0f, 1f, 0.5, ice => figure.Ice = ice).Target(figure).Owner(figure);
    }

    protected override void Turn(int kind, float heading)
    {
        Object.LocalAngles = new Vector3(0, 0, heading);
        var left = heading is > 90 and < 270;
        Object.LocalScale = left ? Mirrored : Upright;
        _text?.Object.LocalScale = left ? MirroredText : UprightText;
        if (kind == SuperBoss) TellLeaving();
        if (!IsSummoned) return;
        IsSummoned = false;
        GameFishRedPackage.EffectMananger.Show(EffectId.ZhaoHuanEffect, Object.WorldPosition, kind: kind, fish: m_fFishData?.m_nFishId ?? -1);
    }

    /// <summary>The super boss pays as long as it is there: the players hear in time that it leaves.</summary>
    private void TellLeaving()
    {
        EffectId? tells = LastPart switch { >= 0.95f => EffectId.BossOut1Effect, >= 0.8f => EffectId.BossOut2Effect, _ => null };
        if (tells == _told) return;
        _told = tells;
        if (tells is { } effect) EffectMananger.Show(effect);
    }

    protected override void Paint(Color color) => _figure?.Color = color;

    protected override void PlayDeath(int chair, int kind)
    {
        var length = 0.0;
        if (_figure is { } figure)
        {
            figure.CrossFade("death");
            length = figure.Length("death");
        }
        Tween.After(length, Recycle, realTime: true, this);
    }

    private static float NextDance() => Host.Current.Random.Next(10, 20);

    private void Dance()
    {
        CallAfter(NextDance(), Dance);
        if (m_bIsFrozen || m_bIsCatch || _figure is not { } figure || !figure.IsPlaying("move")) return;
        figure.CrossFade($"special{Host.Current.Random.Next(1, 4)}");
        figure.Queue("move");
    }
}
