using System.Numerics;
using Client.Tables;
using Engine;

namespace Client.Framework;

/// <summary>What the hall and the 2D sea share: blur behind dialogs, points, times and lengths of texts.</summary>
public static partial class Functions
{
    /// <summary>Each dialog blurs what is behind it when it opens, and clears it when it closes.</summary>
    public static void CameraBlur(GameCamera camera, bool blBlur) => Blur(camera == GameCamera.FishCamera ? Define.goFishCamera : Define.goMainCamera, blBlur);

    /// <summary>The same at once, whatever the end value and the duration are.</summary>
    public static void TweenCameraBlur(GameCamera camera, int EndValue, float duration, bool blBlur) => CameraBlur(camera, blBlur);

    /// <summary>From the screen to the points of the 2D sea.</summary>
    public static Vector3 ConvertScalePositon(Vector3 vec3) => ToDesign(vec3, Define.Screen);

    /// <summary>Minutes and seconds; whole hours are left out.</summary>
    public static string TimeMMSS(int num) => $"{num / 60 % 60:00}:{num % 60:00}";

    /// <summary>How wide a text is in narrow letters: one that is not ASCII counts as two, and so does a question mark.</summary>
    public static int StrLength(string inputString) => inputString.Length + inputString.Count(static c => c is '?' or > '\x7f');

    /// <summary>Shows or hides every object below that has such a component.</summary>
    public static void ChildComponetActive<T>(SceneObject root, bool active)
        where T : Component
    {
        foreach (var component in root.GetAllBelow<T>(inactiveToo: true)) component.SetActive(active);
    }

    internal static void Blur(SceneObject? camera, bool on)
    {
        if (camera.Lives() && camera.GetComponent<Camera>() is { } effect) effect.Blur(on);
    }

    internal static Vector3 ToDesign(Vector3 point, Vector2 design) =>
        new(point.X / Window.Design.X * design.X, point.Y / Window.Design.Y * design.Y, 0);
}
