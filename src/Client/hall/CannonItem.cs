using Client.Boot;
using Client.Tables;
using Engine;

namespace Client.Hall;

/// <summary>A cannon that recoils once, opens its net and is gone. For templates, which bring "pao2/Avatar", "pao" and the net along.</summary>
public sealed class CannonItem : Component
{
    public int cannonId { get; set; }

    /// <summary>Not while one runs.</summary>
    /// <param name="cannon">Whose recoil it is.</param>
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
