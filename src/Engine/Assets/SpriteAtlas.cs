namespace Engine;

/// <summary>Sprites that belong together, in the order in which they were packed.</summary>
public sealed class SpriteAtlas(string name)
{
    private readonly Dictionary<string, Sprite> _byName = [];

    public string Name => name;

    public IReadOnlyCollection<Sprite> Sprites => _byName.Values;

    /// <summary>Nothing when the atlas has no such sprite.</summary>
    public Sprite? Get(string sprite) => _byName.GetValueOrDefault(sprite);

    internal void Add(Sprite sprite) => _byName[sprite.Name] = sprite;
}
