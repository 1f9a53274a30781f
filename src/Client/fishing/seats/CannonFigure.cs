using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The animated part of a cannon, a 2D skeleton or a 3D model. After each shot it returns to its idle animation.</summary>
public sealed class CannonFigure(SceneObject cannon, int id)
{
    private readonly Skeleton? _skeleton = cannon.Find("Skelda")?.GetComponent<Skeleton>();
    private readonly ModelRenderer? _model = cannon.Find("Skelda")?.GetComponent<ModelRenderer>();

    public void Wait(int barrels)
    {
        var idle = Define.IdleAnimation(id, barrels);
        _skeleton?.Play(idle, loop: true);
        _model?.Play(idle);
    }

    public void Fire(int barrels)
    {
        var fire = Define.FireAnimation(id, barrels);
        _skeleton?.Play(fire, whenComplete: () => Wait(barrels));
        _model?.Play(fire);
        _model?.Queue(Define.IdleAnimation(id, barrels));
    }
}
