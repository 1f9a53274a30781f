using System.Numerics;
using Engine;

namespace Client.Boot;

/// <summary>Loads a single asset and calls back: immediately if its bundle is open.</summary>
public static class ResourceFactory
{
    /// <summary>Loads an asset. "X.prefab" arrives as a template to clone; <see cref="Bundle.Load(string)"/> lists the other kinds.</summary>
    public static void LoadRes(bool tmpSingle, string tmpBundle, string tmpRes, Action<object?[]> callback)
    {
        if (AssetBundleManager.Instance is { IsAlive: true } manager) manager.Load(tmpSingle, tmpBundle, tmpRes, callback);
        else Log.Error($"\"{tmpRes}\" of \"{tmpBundle}\" was asked for before the client has started");
    }

    /// <summary>Puts the frame of a VIP level around an avatar, replacing any earlier frame.</summary>
    public static void LoadVipBorder(int level, SceneObject parent) => LoadVipBorder(level, parent, frame => { });

    /// <summary>Puts the frame of a VIP level around an avatar of a given size.</summary>
    public static void LoadVipBorder(int level, SceneObject parent, float width, float height) => LoadVipBorder(level, parent, frame =>
    {
        if (level < 4)
        {
            if (frame.Find("bg") is { } back && back.GetComponent<Image>() != null) back.SizeDelta = new Vector2(width, height);
            return;
        }

        // The frames are drawn for avatars of 85 pixels. Those of the highest levels are wider.
        var part = level <= 10 ? 0.6f : 0.52f;
        frame.LocalScale = new Vector3(width / 85 * part, height / 85 * part, 1);
    });

    private static void LoadVipBorder(int level, SceneObject parent, Action<SceneObject> fit)
    {
        foreach (var old in parent.Children.ToArray()) old.Destroy();
        LoadRes(true, "hall_image5", $"Vip{level}.prefab", value =>
        {
            if (value is not [SceneObject template] || !parent.IsAlive) return;
            var frame = template.Clone(parent);
            frame.LocalPosition = Vector3.Zero;
            frame.LocalScale = Vector3.One;
            fit(frame);
        });
    }
}
