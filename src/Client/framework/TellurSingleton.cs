using Engine;

namespace Client.Framework;

/// <summary>The one component of a kind: found in the scene, or made there to stay.</summary>
public static class TellurSingleton<T>
    where T : Component, new()
{
    private static T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance.Lives()) return _instance;
            _instance = Scene.FindFirst<T>();
            if (_instance == null)
            {
                var obj = new SceneObject($"(singleton) {typeof(T).Name}");
                _instance = obj.AddComponent<T>();
                Scene.KeepAcrossLoads(obj);
            }
            return _instance;
        }
    }
}
