namespace Engine;

/// <summary>Marks a public member as internal state of the component: templates can't set it, and copies don't take it over.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
