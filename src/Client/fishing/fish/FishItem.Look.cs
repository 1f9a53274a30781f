using System.Numerics;
using Client.Boot;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// What a fish looks like: its own frames, or a figure, or a template with a fish in it.
public sealed partial class FishItem
{
    private const float FrameSeconds = 0.1f;
    private const float Small = 0.65f;
    private const int BossScene = 2;

    // World things count in units of 100 pixels. A fish that swims to the left is mirrored, so that it never lies on its back.
    private static readonly Vector3 s_upright = new(100, 100, 1);
    private static readonly Vector3 s_mirrored = new(100, -100, 1);
    private static readonly Vector3 s_small = new(Small, Small, 1);

    private SpriteRenderer m_imgFish = null!;
    private SpriteRenderer m_imgShadow = null!;
    private bool _paused;
    private float _seconds = FrameSeconds;

    /// <summary>Its swimming frames.</summary>
    public List<Sprite> m_listSpritesActive { get; set; } = [];

    /// <summary>Those of the fish that a special one carries.</summary>
    public List<Sprite> m_listSpritesOther { get; set; } = [];

    /// <summary>Swims on with other frames.</summary>
    public void ChangAnimation(List<Sprite> sprites, float secondsPerFrame)
    {
        m_listSpritesActive = sprites;
        _seconds = secondsPerFrame;
    }

    /// <summary>What a swelling fish is worth now; it grows with that.</summary>
    public void SetPZMulti(int nBaseMul)
    {
    }

    protected override void OnCreated()
    {
        m_imgFish = Part<SpriteRenderer>("Image_Fish");
        m_imgShadow = Part<SpriteRenderer>("Image_Sharde");
    }

    private T Part<T>(string name)
        where T : class => Find(name)?.GetComponent<T>() ?? throw new InvalidOperationException($"the fish's template has no {typeof(T).Name} \"{name}\"");

    private bool Dress(FishItemData data, float z) => true;

    private void Turn(int kind, float heading)
    {
        var left = heading is > 90 and < 270;
        var isTicket = kind is >= 59 and <= 65;
        Object.LocalAngles = new Vector3(0, 0, left && isTicket ? heading + 180 : heading);
        if (!isTicket) Object.LocalScale = left ? s_mirrored : s_upright;
    }

    private void PauseLook(bool paused) => _paused = paused;

    private void Animate()
    {
    }
}
