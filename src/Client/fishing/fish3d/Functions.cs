/*
 * Passes each call on to the shared helpers in Framework.Functions, and supplies the cameras and
 * the screen size of the 3D room where they need them. It keeps no state of its own.
 */
using System.Numerics;
using Client.Tables.Fish3D;
using Engine;

namespace Client.Framework.Fish3D;

/// <summary>The helper functions for cameras and coordinates, for the 3D room. Used by scripts.</summary>
public static class Functions
{
    /// <summary>
    /// Each value other than FishCamera selects the main camera.
    /// </summary>
    public static void CameraBlur(GameCamera camera, bool blBlur) =>
        Framework.Functions.Blur(camera == GameCamera.FishCamera ? Define.goFishCamera : Define.goMainCamera, blBlur);

    public static void TweenCameraBlur(GameCamera camera, int EndValue, float duration, bool blBlur) => CameraBlur(camera, blBlur);

    public static Vector3 ConvertScalePositon(Vector3 vec3) => Framework.Functions.ToDesign(vec3, Define.Screen);

    public static string TimeMMSS(int num) => Framework.Functions.TimeMMSS(num);

    public static void ChildComponetActive<T>(SceneObject root, bool active)
        where T : Component => Framework.Functions.ChildComponetActive<T>(root, active);
}
