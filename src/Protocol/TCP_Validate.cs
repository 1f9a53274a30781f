namespace Protocol;

/// <summary>Key that the client sends first on its connections to the hall and to rooms (main 0, sub 2).</summary>
public sealed partial class TCP_Validate : Record
{
    [Units(64)] public string szValidateKey = WireSettings.Current.ValidateKey;
}
