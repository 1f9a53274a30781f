using System.Numerics;
using Client.Boot;
using Engine;

namespace Client.Framework;

/// <summary>Helpers for scene objects, texts and animations.</summary>
public static partial class Util
{
    private const string CloneMark = "(";

    /// <summary>Copies an object. The copy's name is the original's up to the first bracket.</summary>
    public static SceneObject Instantiate(SceneObject go)
    {
        var copy = go.Clone();
        copy.Name = copy.Name.Split(CloneMark)[0];
        return copy;
    }

    public static void Destroy(SceneObject go) => go.Destroy();

    public static SceneObject? Child(SceneObject go, string subnode) => go.Find(subnode);

    /// <summary>Finds an object among the siblings, by its path.</summary>
    public static SceneObject? Peer(SceneObject go, string subnode) => go.Parent?.Find(subnode);

    public static T? Get<T>(SceneObject? go, string subnode)
        where T : class => go?.Find(subnode)?.GetComponent<T>();

    /// <summary>Adds a new component, replacing all others of the same type.</summary>
    public static T? Add<T>(SceneObject? go)
        where T : Component, new()
    {
        if (go == null) return null;
        foreach (var old in go.GetComponents<T>().ToArray()) old.Destroy();
        return go.AddComponent<T>();
    }

    public static void ClearChild(SceneObject? go)
    {
        if (go == null) return;
        foreach (var child in go.Children.Reverse().ToArray()) child.Destroy();
    }

    /// <summary>Makes an object fill its parent.</summary>
    public static void ChangeCanvas(SceneObject rect2)
    {
        rect2.AnchorMin = Vector2.Zero;
        rect2.AnchorMax = Vector2.One;
        rect2.Pivot = new Vector2(0.5f);
        rect2.AnchoredPosition = rect2.SizeDelta = Vector2.Zero;
    }

    /// <summary>Stretches an object's children from 16:9 to the window's aspect ratio, and with <paramref name="setRoot"/> the object itself.</summary>
    public static void SetTellurObjLocalScaleNew(SceneObject? obj, bool setRoot)
    {
        if (obj == null) return;
        var factor = Window.Design.X / Window.Design.Y * 0.5625f;
        if (setRoot) Stretch(obj);
        foreach (var child in obj.Children) Stretch(child);

        void Stretch(SceneObject o) => o.LocalScale = new Vector3(factor * o.LocalScale.X, 1, 1);
    }

    /// <summary>Width that a notch takes from the sides of the screen: none in a desktop window.</summary>
    public static int GetSafeAreaMaxWidth() => 0;

    /// <summary>Width of the text on a single line.</summary>
    public static int GetFontLen(Text tx) => (int)tx.PreferredWidth;

    /// <summary>Shows in the login view what the client is waiting for, only while the program is under review by an app store.</summary>
    public static void WaitLoadingText(string str)
    {
        if (!AppConst.IsShenHe) return;
        if (Get<Text>(Scene.Find("Empty_Login"), "Empty_ShieldTouch/Text_WaitLoading") is { } text) text.Value = str;
    }

    // ---- Skeletal animations

    public static void ChangeSkeldaAnimation(Skeleton skeletonAnimation, string animationName, bool isLoop) => skeletonAnimation.Play(animationName, isLoop);

    public static void AddSkeletonGraphicEvent(SkeletonGraphic SG, Action? fc, uint Type) => AddSkeletonAnimationEvent(SG, fc, Type);

    /// <summary>Calls back once, at the animation's next start (0), interruption (1), end (2), disposal (3), completion (4) or event (5).</summary>
    public static void AddSkeletonAnimationEvent(Skeleton SA, Action? fc, uint Type)
    {
        switch (Type)
        {
            case 0: SA.Started += Once; break;
            case 1: SA.Interrupted += Once; break;
            case 2: SA.Ended += Once; break;
            case 3: SA.Disposed += Once; break;
            case 4: SA.Completed += Once; break;
            case 5: SA.Event += Once; break;
        }

        void Once(string _)
        {
            SA.Started -= Once;
            SA.Interrupted -= Once;
            SA.Ended -= Once;
            SA.Disposed -= Once;
            SA.Completed -= Once;
            SA.Event -= Once;
            fc?.Invoke();
        }
    }
}
