namespace Protocol;

/// <summary>Main 0, sub 2: opens every connection of the message-driven layer.</summary>
public sealed partial class TCP_Validate : Record
{
    [Units(64)] public string szValidateKey = WireSettings.Current.ValidateKey;
}
