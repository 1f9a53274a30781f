namespace Engine;

/// <summary>Marks a public member that is the component's own state: templates cannot set it and copies start without it.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
