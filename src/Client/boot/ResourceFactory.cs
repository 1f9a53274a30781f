using System.Numerics;
using Engine;

namespace Client.Boot;

/// <summary>Loads one asset and calls back: at once when its bundle is open.</summary>
public static class ResourceFactory
{
    /// <summary>"X.prefab" comes as a template to clone; see <see cref="Bundle.Load(string)"/> for the other kinds.</summary>
    public static void LoadRes(bool tmpSingle, string tmpBundle, string tmpRes, Action<object?[]> callback)
    {
        if (AssetBundleManager.Instance is { IsAlive: true } manager) manager.Load(tmpSingle, tmpBundle, tmpRes, callback);
        else Log.Error($"\"{tmpRes}\" of \"{tmpBundle}\" was asked for before the client has started");
    }

    /// <summary>Frames a head picture as befits a VIP level, in place of any earlier frame.</summary>
    public static void LoadVipBorder(int level, SceneObject parent) => LoadVipBorder(level, parent, frame => { });

    /// <summary>The same around a picture of another size.</summary>
    public static void LoadVipBorder(int level, SceneObject parent, float width, float height) => LoadVipBorder(level, parent, frame =>
    {
        if (level < 4)
        {
            if (frame.Find("bg") is { } back && back.GetComponent<Image>() != null) back.SizeDelta = new Vector2(width, height);
            return;
        }

        // The frames are drawn for pictures of 85; the highest ones reach further out.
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
