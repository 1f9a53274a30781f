namespace Server;

/// <summary>Codes that prove who owns a phone. This server sends no text messages: its answer to the client contains the code.</summary>
internal sealed class VerifyCodes(World world)
{
    private const int MaxTries = 5;
    private static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(5);

    private readonly Dictionary<string, (string Code, TimeSpan Made, int Tries)> _codes = [];

    public string Make(string receiver)
    {
        var code = world.Secret(100_000, 1_000_000).ToString();
        _codes[receiver] = (code, world.Age, 0);
        return code;
    }

    /// <summary>Checks a code. Each one can be used once.</summary>
    public bool Take(string receiver, string code)
    {
        if (!_codes.TryGetValue(receiver, out var made)) return false;
        var right = made.Code == code && world.Age - made.Made < Lifetime;
        if (right || made.Tries + 1 == MaxTries) _codes.Remove(receiver);
        else _codes[receiver] = made with { Tries = made.Tries + 1 };
        return right;
    }
}
