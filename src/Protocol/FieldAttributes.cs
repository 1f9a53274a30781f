namespace Protocol;

// What a record's fields say about themselves beside their types; Layout is made from it.

/// <summary>The width of a text, or of each text of a list, in UTF-16 units.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnitsAttribute(int units) : Attribute
{
    public int Units => units;
}

/// <summary>A list whose length stands in a field before it; who writes need not set that.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CountedAttribute(string count) : Attribute
{
    public string Count => count;
}

/// <summary>A text or list that takes all that is left of the packet.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RestAttribute : Attribute;

/// <summary>How many entries of a list of fixed length count.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UsedAttribute(string list) : Attribute
{
    public string List => list;
}
