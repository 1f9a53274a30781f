namespace Engine;

/// <summary>An invisible area that can be touched.</summary>
public class TouchArea : Graphic
{
    protected internal override void Draw(Batch batch, Color tint)
    {
    }
}
