namespace Client.Framework;

/// <summary>Base class of shared state that isn't a component. The only instance is created at first use.</summary>
public abstract class Singleton<T>
    where T : Singleton<T>, new()
{
    public static T Instance { get; } = new();
}
