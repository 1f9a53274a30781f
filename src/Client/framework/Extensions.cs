/*
 * Shorthands for moving a scene object along one axis and for reading or changing dictionaries in
 * one call. The offset methods add to the current coordinate and leave the writing to the matching
 * setter.
 */
using Engine;

namespace Client.Framework;

public static class Extensions
{
    /// <summary>
    /// Assigns back a copy of the position in which only X differs, so Y is kept.
    /// </summary>
    public static void SetAnchoredPositionX(this SceneObject rt, float value) => rt.AnchoredPosition = rt.AnchoredPosition with { X = value };

    public static void SetAnchoredPositionY(this SceneObject rt, float value) => rt.AnchoredPosition = rt.AnchoredPosition with { Y = value };

    public static void OffsetAnchoredPositionX(this SceneObject rt, float value) => rt.SetAnchoredPositionX(rt.AnchoredPosition.X + value);

    public static void OffsetAnchoredPositionY(this SceneObject rt, float value) => rt.SetAnchoredPositionY(rt.AnchoredPosition.Y + value);

    /// <summary>
    /// The default is only returned, not stored, so a missing key stays missing.
    /// </summary>
    public static TValue Get<TKey, TValue>(this Dictionary<TKey, TValue> dict, TKey key, TValue defaultValue)
        where TKey : notnull => dict.TryGetValue(key, out var value) ? value : defaultValue;

    /// <summary>The value of a key. If there is none, adds a new one.</summary>
    public static TValue GetOrCreat<TKey, TValue>(this Dictionary<TKey, TValue> dict, TKey key)
        where TKey : notnull
        where TValue : new() => dict.TryGetValue(key, out var value) ? value : dict[key] = new TValue();

    public static void AddOrUpdate<TKey, TValue>(this Dictionary<TKey, TValue> dict, TKey key, TValue value)
        where TKey : notnull => dict[key] = value;

    public static void IncrementalUpdate<TKey>(this IDictionary<TKey, long> dict, TKey key, long value)
        where TKey : notnull
    {
        // A missing key leaves 0 here, so adding 5 and then -2 stores 5, then 3.
        dict.TryGetValue(key, out var held);
        dict[key] = held + value;
    }
}
