using System.Numerics;
using Client.Tables;
using Engine;

namespace Client.Framework;

/// <summary>Helpers that the hall and the 2D game share: blur behind dialogs, coordinates, times and text lengths.</summary>
public static partial class Functions
{
    /// <summary>Blurs what a camera shows, for an open dialog, or ends the blur.</summary>
    public static void CameraBlur(GameCamera camera, bool blBlur) => Blur(ObjectOf(camera), blBlur);

    /// <summary>Like <see cref="CameraBlur"/>, without a transition. End value and duration are ignored.</summary>
    public static void TweenCameraBlur(GameCamera camera, int EndValue, float duration, bool blBlur) => CameraBlur(camera, blBlur);

    /// <summary>Converts window coordinates to those of the 2D sea.</summary>
    public static Vector3 ConvertScalePositon(Vector3 vec3) => ToDesign(vec3, Define.Screen);

    /// <summary>Formats seconds as "mm:ss". Whole hours are left out.</summary>
    public static string TimeMMSS(int num) => $"{num / 60 % 60:00}:{num % 60:00}";

    /// <summary>Width of a text in narrow letters. Each non-ASCII character counts as two, and so does a question mark.</summary>
    public static int StrLength(string inputString) => inputString.Length + inputString.Count(static c => c is '?' or > '\x7f');

    /// <summary>Shows or hides all objects below <paramref name="root"/> that have a component of this type.</summary>
    public static void ChildComponetActive<T>(SceneObject root, bool active)
        where T : Component
    {
        foreach (var component in root.GetAllBelow<T>(inactiveToo: true)) component.SetActive(active);
    }

    /// <summary>Whether an open dialog blurs what a camera shows.</summary>
    internal static bool IsBlurred(GameCamera camera) => ObjectOf(camera) is { IsAlive: true } view && view.GetComponent<Camera>() is { IsBlurred: true };

    private static SceneObject? ObjectOf(GameCamera camera) => camera == GameCamera.FishCamera ? Define.goFishCamera : Define.goMainCamera;

    internal static void Blur(SceneObject? camera, bool on)
    {
        if (camera.Lives() && camera.GetComponent<Camera>() is { } effect) effect.Blur(on);
    }

    internal static Vector3 ToDesign(Vector3 point, Vector2 design) =>
        new(point.X / Window.Design.X * design.X, point.Y / Window.Design.Y * design.Y, 0);
}
