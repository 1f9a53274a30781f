namespace Protocol;

// Attributes for the fields of records. The generator makes Layout from them and from the fields' types.

/// <summary>The width of a text, or of each text of a list, in UTF-16 units.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnitsAttribute(int units) : Attribute
{
    public int Units => units;
}

/// <summary>A list whose length is sent in the given field before it. That field is set automatically when the record is written.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CountedAttribute(string count) : Attribute
{
    public string Count => count;
}

/// <summary>A text or list that takes all that is left of the packet.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RestAttribute : Attribute;

/// <summary>The number of used entries in the given list, which has a fixed length.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UsedAttribute(string list) : Attribute
{
    public string List => list;
}
