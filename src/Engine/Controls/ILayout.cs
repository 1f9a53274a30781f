namespace Engine;

/// <summary>A component that sets sizes and positions again whenever something on or below its object has changed.</summary>
internal interface ILayout
{
    SceneObject Object { get; }

    bool IsRunning { get; }

    /// <summary>The object's LayoutVersion at the time of the last arrangement.</summary>
    int Arranged { get; set; }

    void Arrange();
}
