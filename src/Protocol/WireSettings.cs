using System.Text.Json;

namespace Protocol;

/// <summary>What client and servers must agree on, from "wire.json" beside the program.</summary>
public sealed record WireSettings
{
    public static WireSettings Current { get; } = Load(Path.Combine(AppContext.BaseDirectory, "wire.json"));

    /// <summary>The enciphered value of every byte, as 512 hexadecimal digits.</summary>
    public required string SendByteMap { get; init; }

    /// <summary>Sent first on every connection of the message-driven layer.</summary>
    public required string ValidateKey { get; init; }

    public required ushort LogonValidateNumber { get; init; }
    public required string LogonValidateText { get; init; }
    public required ushort RoomValidateNumber { get; init; }
    public required string RoomValidateText { get; init; }

    public static WireSettings Load(string path) =>
        JsonSerializer.Deserialize<WireSettings>(File.ReadAllBytes(path), JsonSerializerOptions.Web)
        ?? throw new InvalidDataException($"{path} is empty");
}
