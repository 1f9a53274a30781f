namespace Engine;

/// <summary>A component that sets sizes and places when something in or on its object changed.</summary>
internal interface ILayout
{
    SceneObject Object { get; }

    bool IsRunning { get; }

    /// <summary>The object's layout version that was last arranged.</summary>
    int Arranged { get; set; }

    void Arrange();
}
