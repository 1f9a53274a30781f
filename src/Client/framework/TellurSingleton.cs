using Engine;

namespace Client.Framework;

/// <summary>Finds the only component of a type in the scene, or creates it. A restart of the client creates a new one.</summary>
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
