namespace Protocol;

/// <summary>Main 0, sub 2: opens every connection of the message-driven layer.</summary>
public sealed class TCP_Validate : Record
{
    public string szValidateKey = WireSettings.Current.ValidateKey;

    protected override void Layout(Fields f) => f.Text(ref szValidateKey, 64);
}
