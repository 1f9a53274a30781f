using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A bullet. It moves one step per frame, bounces off the edges of the screen or follows its fish, and opens a net where it hits.</summary>
public class BulletItem : FishRedPackageBase
{
    private const int posMax_count = 3;

    /// <summary>Squared pixels: close enough to the fish for a hit, and far enough from the cannon to turn.</summary>
    private const float Near = 900;

    private const double durtime = 1.0 / 60;

    /// <summary>Seconds by which a frame may come early without the bullet skipping a step.</summary>
    private const double Slack = 0.003;

    /// <summary>Pixels outside the screen at which piercing bullets are removed.</summary>
    private const float Far = 200;

    private readonly HashSet<int> hitedFishId = [];
    private SceneObject _body = null!;
    private Skeleton _net = null!;
    private Vector3 _netSize;
    private string _pool = "";
    private Vector2 _size;
    private double m_lastTime;
    private int posCur_count;

    public BulletData m_bBulletData { get; private set; } = new();

    public ConnonBulletBehaviourType bulletBehaviourType { get; private set; }

    public bool m_bIsHit { get; private set; }

    private static Vector2 Sea => SeaRules.Current.Screen;

    protected bool IsThrough => bulletBehaviourType == ConnonBulletBehaviourType.Through;

    /// <summary>Starts the flight from the position in the data.</summary>
    /// <param name="size">Size of the hit box: along the flight, and across it.</param>
    public void init(BulletData data, string pool, Sprite? sprite, Vector2 size)
    {
        m_bBulletData = data;
        _pool = pool;
        _size = size;
        bulletBehaviourType = data.i64GunType == 0 ? ConnonBulletBehaviourType.Normal : Cannon.DataOf(data.m_nBlletActorKind).behaviourTpye;
        data.m_speedOffset = IsThrough ? SeaRules.Current.ThroughStep : SeaRules.Current.BulletStep;
        hitedFishId.Clear();
        (m_bIsHit, m_lastTime, posCur_count) = (false, Time.Real, 0);

        var at = data.m_curPoint;
        Object.LocalPosition = new Vector3(at.X, at.Y, 0);
        Object.LocalAngles = new Vector3(0, 0, at.Z);
        if (sprite != null) _body.GetComponent<SpriteRenderer>()!.Sprite = sprite;
        _body.Active = true;
        _net.Object.Active = false;
        Enabled = true;
    }

    /// <summary>Registers a hit. Returns false if this bullet has hit the fish before.</summary>
    public bool OnCrashEnter(int fishId)
    {
        if (!hitedFishId.Add(fishId)) return false;
        m_bIsHit = true;
        BulletManager.Instance?.BulletItemCollide(m_bBulletData, fishId);
        return true;
    }

    /// <summary>Opens the net at the bullet's position.</summary>
    public void OnPlayHitAction()
    {
        if (IsThrough)
        {
            BulletManager.Instance?.OpenNet(Object.LocalPosition);
            return;
        }
        Enabled = false;
        _body.Active = false;
        _net.Object.Active = true;
        var own = BulletManager.IsOwn(m_bBulletData);
        _net.Object.LocalScale = _netSize * (own ? 1 : 0.7f);
        _net.Color = Color.White.WithAlpha(own ? 1 : Motion.OthersCover);
        if (own) BulletManager.Instance?.PlayHit(Object.WorldPosition.X);
        if (!Define.HasOwnBullet(m_bBulletData.m_nBlletActorKind)) _net.Skin = BulletManager.NetSkin(m_bBulletData.m_nBlletActorKind);
        _net.Play($"wang{m_bBulletData.bulletGuanCount}", whenComplete: Recycle);
    }

    public void Recycle()
    {
        Enabled = false;
        _net.ClearTracks();
        m_bBulletData.m_obbRect.Reset();
        BulletManager.Instance?.RemoveBullet(this);
        ObjectPool.GetSingleton().RecoverObj(_pool, Object);
    }

    protected override void OnCreated()
    {
        _body = Find("pao")!;
        _net = Find("wang")!.GetComponent<Skeleton>()!;
        _netSize = _net.Object.LocalScale;
    }

    protected override void OnFrame()
    {
        if ((m_bIsHit && !IsThrough) || Time.Delta == 0 || Time.Real - m_lastTime < durtime - Slack) return;
        m_lastTime = Time.Real;

        Move();

        if (IsThrough && IsOutside(Far)) Recycle();
    }

    /// <summary>Moves the bullet one step.</summary>
    protected virtual void Move()
    {
        if (m_bBulletData.m_nFouceFishId < 1) Fly();
        else if (FishManager.Instance is { } sea && sea.m_dicViewItem.TryGetValue(m_bBulletData.m_nFouceFishId, out var fish)) Follow(fish);
        else FlyOut();
    }

    private static Vector2 Way(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * (MathF.PI / 180));
        return new Vector2(cos, sin);
    }

    protected Vector2 Next(float angle) => new Vector2(m_bBulletData.m_curPoint.X, m_bBulletData.m_curPoint.Y) + (Way(angle) * m_bBulletData.m_speedOffset);

    private bool IsOutside(float margin)
    {
        var at = m_bBulletData.m_curPoint;
        return at.X < -margin || at.X > Sea.X + margin || at.Y < -margin || at.Y > Sea.Y + margin;
    }

    private void Fly()
    {
        var angle = m_bBulletData.m_curPoint.Z;
        var next = Next(angle);
        if (!IsThrough && Bounce(ref next, ref angle) && ++posCur_count > posMax_count)
        {
            BulletManager.Instance?.Lose(m_bBulletData);
            Recycle();
            return;
        }
        MoveTo(next, angle);
    }

    /// <summary>Bounces the bullet off one edge per step; in a corner the left or right edge wins.</summary>
    private bool Bounce(ref Vector2 next, ref float angle)
    {
        var inside = Vector2.Clamp(next, Vector2.Zero, Sea);
        if (inside.X != next.X) (next.X, angle) = (inside.X, 180 - angle);
        else if (inside.Y != next.Y) (next.Y, angle) = (inside.Y, -angle);
        else return false;
        return true;
    }

    /// <summary>Flies straight on at first, then towards the fish until it is hit.</summary>
    private void Follow(FishItem fish)
    {
        var data = m_bBulletData;
        var angle = data.m_curPoint.Z;
        if (data.lockfreedistance > Near)
        {
            var way = fish.lockPoint - new Vector2(data.m_curPoint.X, data.m_curPoint.Y);
            angle = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
        }
        var next = Next(angle);
        if (Vector2.DistanceSquared(next, fish.lockPoint) > Near)
        {
            data.lockfreedistance += data.m_speedOffset * data.m_speedOffset;
            MoveTo(next, angle);
        }
        else if (IsThrough)
        {
            data.m_nFouceFishId = -1;
        }
        else
        {
            MoveTo(fish.lockPoint, angle);
            if (BulletManager.IsOwn(data)) fish.OnCrashFishEnter();
            HitTarget();
        }
    }

    /// <summary>Flies on when the fish has left the screen. At the edge a hit is reported, and the server decides about it.</summary>
    private void FlyOut()
    {
        var angle = m_bBulletData.m_curPoint.Z;
        MoveTo(Next(angle), angle);
        if (!IsThrough && IsOutside(0)) HitTarget();
    }

    private void HitTarget()
    {
        OnCrashEnter(m_bBulletData.m_nFouceFishId);
        OnPlayHitAction();
    }

    protected void MoveTo(Vector2 at, float angle)
    {
        m_bBulletData.m_curPoint = new Vector3(at, angle);
        m_bBulletData.m_obbRect.UpdateObbRect(at.X, at.Y, _size.X, _size.Y, angle * (MathF.PI / 180));
        Object.LocalPosition = new Vector3(at, 0);
        Object.LocalAngles = new Vector3(0, 0, angle);
    }
}
