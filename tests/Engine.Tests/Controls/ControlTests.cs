using System.Numerics;
using Engine;

namespace EngineTests.Controls;

/// <summary>Base class of tests with controls. Each test has a scene of its own, and boxes are placed by their lower left corner on the screen.</summary>
public abstract class ControlTests : IDisposable
{
    protected ControlTests()
    {
        Scene.Reset();
        Host.Current = new Host { Input = { Pointer = new Vector2(-100) } };
    }

    public void Dispose()
    {
        Scene.Reset();
        GC.SuppressFinalize(this);
    }

    protected static SceneObject Box(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent) { Size = new Vector2(width, height) };
        box.WorldPosition = new Vector3(x + (width / 2), y + (height / 2), 0);
        return box;
    }

    protected static T Control<T>(string name, float x, float y, float width, float height, SceneObject? parent = null)
        where T : Component, new()
    {
        var box = Box(name, x, y, width, height, parent);
        box.AddComponent<TouchArea>();
        return box.AddComponent<T>();
    }
}
