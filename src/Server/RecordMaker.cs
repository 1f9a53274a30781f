/*
 * Fills a protocol record from text by reflection. Make looks the type up by its name, creates an
 * instance and gives each path=value pair to Set, which handles one step of the path per call.
 * Read then converts the text to the type of the place it goes to. Fields that are not named keep
 * what the constructor gave them, and a later pair overwrites an earlier one.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Protocol;

namespace Server;

/// <summary>
/// Creates any record from a line of the console: its name, and the fields that are not zero. Arrays grow as needed:
/// <code>CMD_S_UserPropertyError nProID=100 szReason="还没有 瞄准" Prizes[1].nCount=3 Chairs=0,2</code>
/// </summary>
internal static partial class RecordMaker
{
    /// <summary>
    /// A quoted value may be empty or hold spaces, but no quote; a bare one ends at the first white
    /// space. Text that doesn't fit the pattern is skipped without an error.
    /// </summary>
    [GeneratedRegex("""(?<path>[\w.\[\]]+)=(?:"(?<value>[^"]*)"|(?<value>\S+))""")]
    private static partial Regex Field { get; }

    /// <summary>
    /// Splits one step of a path: Prizes[1] gives the name Prizes and the index 1, nCount gives a
    /// name only.
    /// </summary>
    [GeneratedRegex(@"^(\w+)(?:\[(\d+)\])?$")]
    private static partial Regex Place { get; }

    /// <exception cref="ArgumentException">The record or one of its fields is unknown.</exception>
    public static Record Make(string line)
    {
        var name = line.Split(' ')[0];
        // A record nested in another class can also be named with that class, as Outer.Inner. If
        // several types share a simple name, the first one found wins.
        var type = Array.Find(typeof(Record).Assembly.GetTypes(),
            type => (type.Name == name || $"{type.DeclaringType?.Name}.{type.Name}" == name) && type.IsSubclassOf(typeof(Record)) && !type.IsAbstract)
            ?? throw new ArgumentException($"there is no record {name}");
        var record = (Record)Activator.CreateInstance(type)!;
        foreach (Match field in Field.Matches(line)) Set(record, field.Groups["path"].Value.Split('.'), field.Groups["value"].Value);
        return record;
    }

    private static void Set(object target, string[] path, string value)
    {
        var place = Place.Match(path[0]);
        var field = target.GetType().GetField(place.Groups[1].Value) ?? throw new ArgumentException($"{target.GetType().Name} has no {path[0]}");
        if (!place.Groups[2].Success)
        {
            field.SetValue(target, path.Length > 1 ? Changed(field.GetValue(target)!) : Read(field.FieldType, value));
            return;
        }
        var (list, index) = ((Array)field.GetValue(target)!, int.Parse(place.Groups[2].Value));
        var kind = field.FieldType.GetElementType()!;
        if (index >= list.Length)
        {
            var longer = Array.CreateInstance(kind, index + 1);
            // For index 3 in an array of 2, places 0 and 1 are copied, and 2 and 3 get empty
            // elements. Strings are treated apart because they have no constructor without
            // parameters.
            for (var i = 0; i <= index; i++)
                longer.SetValue(i < list.Length ? list.GetValue(i) : kind == typeof(string) ? "" : Activator.CreateInstance(kind), i);
            field.SetValue(target, list = longer);
        }
        list.SetValue(path.Length > 1 ? Changed(list.GetValue(index)!) : Read(kind, value), index);

        // Points are structs, so a changed copy has to be stored again.
        object Changed(object part)
        {
            Set(part, path[1..], value);
            return part;
        }
    }

    private static object Read(Type type, string value)
    {
        if (!type.IsArray) return type.IsEnum ? Enum.Parse(type, value) : Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
        // The text replaces the whole array: 0,2 gives one of length 2.
        var parts = value.Split(',');
        var list = Array.CreateInstance(type.GetElementType()!, parts.Length);
        for (var i = 0; i < parts.Length; i++) list.SetValue(Read(type.GetElementType()!, parts[i]), i);
        return list;
    }
}
