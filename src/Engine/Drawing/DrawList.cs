namespace Engine;

/// <summary>
/// Everything that one layer shows in this frame. Entries are sorted by Order, then by depth if ByDepth is set, then in the order of
/// the tree.
/// </summary>
internal sealed class DrawList
{
    private const int DepthBits = 24, PlaceBits = 24;

    private long[] _keys = new long[256];
    private Entry[] _entries = new Entry[256], _inOrder = new Entry[256];
    private bool _sorted = true;

    public int Count { get; private set; }

    /// <summary>Whether distant objects are drawn before near ones.</summary>
    public bool ByDepth { get; set; }

    public ReadOnlySpan<Entry> Entries => _entries.AsSpan(0, Count);

    public void Clear()
    {
        Array.Clear(_entries, 0, Count);
        Count = 0;
        _sorted = true;
        ByDepth = false;
    }

    public void Add(Drawable drawable, float cover, int clip, Material? shape)
    {
        if (Count == _keys.Length)
        {
            Array.Resize(ref _keys, Count * 2);
            Array.Resize(ref _entries, Count * 2);
            Array.Resize(ref _inOrder, Count * 2);
        }
        var key = Key(drawable.Order, drawable.Object) | (uint)Count;
        if (Count > 0 && key < _keys[Count - 1]) _sorted = false;
        _keys[Count] = key;
        _entries[Count] = new Entry(drawable, cover, clip, shape);
        Count++;
    }

    /// <summary>Sorts the entries of a group among themselves, then gives all of them the group's order.</summary>
    public void Unite(int start, int order, SceneObject obj)
    {
        if (start == Count) return;
        if (!_sorted) _keys.AsSpan(start, Count - start).Sort(_entries.AsSpan(start, Count - start));
        var key = Key(order, obj);
        for (var i = start; i < Count; i++) _keys[i] = key | (uint)i;
        if (start > 0 && key < _keys[start - 1]) _sorted = false;
    }

    public void Sort()
    {
        if (_sorted) return;
        // Each key ends with the index of its entry, so sorting the keys is enough.
        _keys.AsSpan(0, Count).Sort();
        for (var i = 0; i < Count; i++) _inOrder[i] = _entries[_keys[i] & ((1 << PlaceBits) - 1)];
        Array.Clear(_entries, 0, Count);
        (_entries, _inOrder) = (_inOrder, _entries);
        _sorted = true;
    }

    private long Key(int order, SceneObject obj)
    {
        var key = (long)Math.Clamp(order, short.MinValue, short.MaxValue) << (DepthBits + PlaceBits);
        if (!ByDepth) return key;
        var nearness = (long)Math.Clamp((8192 - obj.World.M43) * 1023, 0, (1 << DepthBits) - 1);
        return key | (nearness << PlaceBits);
    }

    public readonly record struct Entry(Drawable Drawable, float Cover, int Clip, Material? Shape);
}
