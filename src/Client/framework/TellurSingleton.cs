using Engine;

namespace Client.Framework;

/// <summary>The one component of a kind: found in the scene, or made there. It ends with the scene, so that a restarted client has a new one.</summary>
public static class TellurSingleton<T>
    where T : Component, new()
{
    private static T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance.Lives()) return _instance;
            return _instance = Scene.FindFirst<T>() ?? new SceneObject($"(singleton) {typeof(T).Name}").AddComponent<T>();
        }
    }
}
