using System.Diagnostics.CodeAnalysis;

namespace Client.Ui;

/// <summary>A queue for announcements. The latest is taken first, and if there are too many, the oldest are dropped.</summary>
internal sealed class WaitingNews<T>
{
    private const int Most = 31;

    private readonly List<T> _news = [];

    public bool IsEmpty => _news.Count == 0;

    public void Add(T one)
    {
        if (_news.Count >= Most) _news.RemoveAt(0);
        _news.Add(one);
    }

    public bool TryTake([MaybeNullWhen(false)] out T latest)
    {
        latest = default;
        if (IsEmpty) return false;
        latest = _news[^1];
        _news.RemoveAt(_news.Count - 1);
        return true;
    }

    public void Clear() => _news.Clear();
}
