namespace Client.Framework;

/// <summary>Shared state that is no scene component: one object a class, made when first used.</summary>
public abstract class Singleton<T>
    where T : Singleton<T>, new()
{
    public static T Instance { get; } = new();
}
