using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Tables;
using Engine;

namespace Client.Hall;

/// <summary>Animated previews of cannons and wings for dialogs.</summary>
public static class ConnonDemo
{
    private const int Barrels = 3;
    private const float Range = 40;

    public static SceneObject GetDemo(int connonid, SceneObject parent)
    {
        var root = Cannon(connonid, parent);
        // The laser has beams instead of bullets. The picture of an older bullet shows all three barrels' shots.
        SceneObject[] shots = root.Find("lasers") != null ? []
            : Define.HasOwnBullet(connonid) ? [.. root.Find("Points")!.Children.Select(muzzle => GetBullet(connonid, muzzle))]
            : [GetBullet(connonid, root.Find("ShootPoint")!)];
        return Run(connonid, root, shots);
    }

    /// <summary>Creates a cannon's bullet. Its child "pao" is the flying part, "wang" the net.</summary>
    public static SceneObject GetBullet(int connonid, SceneObject parent)
    {
        if (Define.HasOwnBullet(connonid)) return Bundles.Template($"fish3d_image2/bullet{connonid}.prefab").Clone(parent);
        var bullet = Bundles.Template("fish_redpackage_prefab/BulletItem_0.prefab").Clone(parent);
        bullet.Find("pao")!.GetComponent<SpriteRenderer>()!.Sprite = Bundles.Sprite($"fish_image2/zidan{connonid + 1}_{Barrels}");
        bullet.Find("wang")!.GetComponent<Skeleton>()!.Skin = $"fish_image2/net{connonid}";
        return bullet;
    }

    /// <summary>Creates a cannon that only plays its idle animation.</summary>
    public static SceneObject GetIdle(int connonid, SceneObject parent, int barrels = Barrels)
    {
        var root = Cannon(connonid, parent);
        new CannonFigure(root, connonid).Wait(barrels);
        return root;
    }

    private static SceneObject Cannon(int connonid, SceneObject parent) =>
        Bundles.Template($"{Define.CannonBundle(connonid)}/cannon{connonid}.prefab").Clone(parent);

    private static SceneObject Run(int connonid, SceneObject root, SceneObject[] shots)
    {
        var cannon = new CannonFigure(root, connonid);
        cannon.Wait(Barrels);
        foreach (var shot in shots)
        {
            shot.LocalAngles = new(0, 0, 90);
            shot.Active = false;
        }
        // Laser beams last for two seconds.
        new Sequence().Interval(2).Callback(Fire).Interval(shots.Length == 0 ? 2 : 1).Loops(-1).Owner(root);
        return root;

        void Fire()
        {
            cannon.Fire(Barrels);
            if (shots.Length == 0) Beam();
            foreach (var shot in shots) Shoot(shot);
        }

        void Shoot(SceneObject shot)
        {
            var (flies, net) = (shot.Find("pao")!, shot.Find("wang")!);
            shot.Active = flies.Active = true;
            net.Active = false;
            if (shots.Length > 1) net.LocalScale = new Vector3(0.6f);
            shot.LocalPosition = Vector3.Zero;
            shot.TweenY(Range, 0.5).OnComplete(() =>
            {
                flies.Active = false;
                net.Active = true;
                net.GetComponent<Skeleton>()!.Play($"wang{Barrels / shots.Length}", loop: false, () => shot.Active = false);
            });
        }

        void Beam()
        {
            foreach (var beam in root.Find("lasers")!.Children)
                new Sequence().Append(beam.TweenScaleX(1, 0.2)).Interval(1.8).Append(beam.TweenScaleX(0, 0.2)).Owner(beam);
        }
    }

    /// <summary>Creates wings that are put on first, and then beat.</summary>
    public static SceneObject GetWingDemo(int wingid, SceneObject parent)
    {
        var root = Bundles.Template($"hall_wings/wing{wingid}.prefab").Clone(parent);
        var wing = root.GetBelow<Skeleton>()!;
        // In a room, wings are drawn behind their cannon.
        wing.Order = 0;
        wing.Play(Define.WingEquipAnimName[wingid], loop: false, () => wing.Play(Define.WingIdleAnimName[wingid], loop: true));
        return root;
    }
}
