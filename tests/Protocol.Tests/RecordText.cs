using System.Collections;

namespace Protocol.Tests;

/// <summary>Writes out the values of a record, its lists and its parts, so that two of them can be compared.</summary>
internal static class RecordText
{
    public static string Of(object? value) => value switch
    {
        string text => text,
        IEnumerable list => string.Join(' ', list.Cast<object>().Select(Of)),
        null or ValueType and IFormattable or bool => $"{value}",
        _ => string.Join(' ', value.GetType().GetFields().Select(field => Of(field.GetValue(value)))),
    };
}
