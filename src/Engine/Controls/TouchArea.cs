namespace Engine;

/// <summary>Nothing to see, but the pointer can touch it.</summary>
public class TouchArea : Graphic
{
    protected internal override void Draw(Batch batch, Color tint)
    {
    }
}
