namespace Engine;

/// <summary>Sprites that belong together, in the order in which they were packed.</summary>
public sealed class SpriteAtlas(string name)
{
    private readonly Dictionary<string, Sprite> _byName = [];

    public string Name => name;

    public IReadOnlyCollection<Sprite> Sprites => _byName.Values;

    /// <summary>Finds a sprite by its name. Null if the atlas doesn't contain it.</summary>
    public Sprite? Get(string sprite) => _byName.GetValueOrDefault(sprite);

    internal void Add(Sprite sprite) => _byName[sprite.Name] = sprite;
}
