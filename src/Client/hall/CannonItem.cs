using Client.Boot;
using Client.Tables;
using Engine;

namespace Client.Hall;

/// <summary>A cannon for templates: recoils once, opens its net, and returns to the pool. The template contains "pao2/Avatar", "pao" and the net.</summary>
public sealed class CannonItem : Component
{
    public int cannonId { get; set; }

    /// <summary>Plays the recoil, unless it is already running.</summary>
    /// <param name="cannon">Name of the cannon that recoils.</param>
    public void PlaySeatCannonAction(string cannon)
    {
        var id = Name + cannon;
        if (Tween.IsRunning(id) || Find("pao2/Avatar") is not { } barrel) return;
        new Sequence().Append(barrel.TweenScaleY(0.9f, 0.06)).Append(barrel.TweenScaleY(1, 0.06)).Id(id).OnComplete(OnPlayHitAction);
    }

    public void OnPlayHitAction()
    {
        Find("pao")?.Active = false;
        foreach (var shown in Object.GetAllBelow<Skeleton>()) shown.SetActive(false);
        if (Find($"wang{cannonId}") is not { } net) return;
        net.Active = true;
        net.GetComponent<Skeleton>()?.Play("wang3", whenComplete: () => ObjectPool.GetSingleton().RecoverObj("BulletItem", Object));
    }

    protected override void OnFirstRun() => ResourceFactory.LoadRes(false, Define.CannonBundle(cannonId), $"cannon{cannonId}.prefab", value =>
    {
        if (value is not [SceneObject template, ..] || !IsAlive) return;
        var cannon = template.Clone(Object);
        cannon.Name = $"cannon_{cannonId}";
        PlaySeatCannonAction(cannon.Name);
    });
}
