using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Tables;
using Engine;
using System.Numerics;
using Define = Client.Tables.Fish3D.Define;

namespace Client.Fishing.Fish3D;

/// <summary>A fish with a 3D model, which has animations for swimming, being hit and dying, and some for fun.</summary>
public sealed class FishItem : GameFishRedPackage.FishItem
{
    /// <summary>Kind of the super boss of the 3D sea, which survives every catch.</summary>
    public const int SuperBoss = 51;

    private const string Look = "Image_Fish";
    private const string Physics = "physics";
    private const int FirstDancer = 20;

    /// <summary>Fish from this kind on can be aimed at while their middle is outside the picture.</summary>
    private const int FirstLarge = 18;

    /// <summary>Number of points to aim at between a fish's middle and each of its ends.</summary>
    private const int Steps = 8;

    // Scales that keep the text on a fish readable, whichever way the fish swims.
    internal static readonly Vector3 UprightText = new(0.01f, 0.01f, 1);
    private static readonly Vector3 MirroredText = new(-0.01f, 0.01f, 1);

    private static readonly HashSet<int> Tickets = [.. Enumerable.Range(59, 7)];

    private SceneObject _holder = null!;
    private SceneObject? _model;
    private ModelRenderer? _figure;
    private Text? _text;
    private EffectId? _shownNotice;

    /// <summary>Whether a player has called the fish, which then appears with an effect.</summary>
    public bool IsSummoned { get; set; }

    /// <summary>Name of a kind's model in the pool.</summary>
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

    /// <summary>Keeps the time that is left over from the last curve. Players who join late then see the fish where others do.</summary>
    protected override float TimeOnNextCurve(FishItemData data) => data.m_fDelayTime - (1 / data.m_fSpeedScale);

    /// <summary>Points on the model's body, from the middle outwards: a fish that swims out of the picture keeps its mark until its end.</summary>
    protected override Vector2[] AnchorsOf(FishItemData data)
    {
        if (data.m_nFishKind < FirstLarge) return [];
        var half = new Vector2(data.obbwidth, data.obbheight) / 2;
        Vector2[] ends = [new(half.X, 0), new(-half.X, 0), new(0, half.Y), new(0, -half.Y)];
        return [.. Enumerable.Range(1, Steps).SelectMany(step => ends.Select(end => end * step / Steps))];
    }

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

    /// <summary>Writes the number of tickets on a ticket fish.</summary>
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

    /// <summary>Freezes or thaws the fish. The ice grows slowly, but disappears immediately.</summary>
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

    /// <summary>Warns the players before the super boss leaves, because it pays as long as it is there.</summary>
    private void TellLeaving()
    {
        EffectId? tells = LastPart switch { >= 0.95f => EffectId.BossOut1Effect, >= 0.8f => EffectId.BossOut2Effect, _ => null };
        if (tells == _shownNotice) return;
        _shownNotice = tells;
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
