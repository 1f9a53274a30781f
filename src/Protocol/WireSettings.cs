using System.Text.Json;
using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>Settings that must be the same for client and servers, from "wire.json" beside the program.</summary>
public sealed record WireSettings
{
    private static readonly string Beside = Path.Combine(AppContext.BaseDirectory, "wire.json");

    public static WireSettings Current { get; set; } = Load();

    /// <summary>Enciphered value of each byte, as 512 hexadecimal digits.</summary>
    public required string SendByteMap { get; init; }

    /// <summary>Key that the client sends first on its connections to the hall and to rooms.</summary>
    public required string ValidateKey { get; init; }

    public required ushort LogonValidateNumber { get; init; }
    public required string LogonValidateText { get; init; }
    public required ushort RoomValidateNumber { get; init; }
    public required string RoomValidateText { get; init; }

    /// <summary>Reason why the file can't be used, or null. Without the file, nothing can be sent.</summary>
    [JsonIgnore]
    public string? Problem { get; private init; }

    public static WireSettings Load()
    {
        try
        {
            var read = JsonSerializer.Deserialize<WireSettings>(File.ReadAllBytes(Beside), JsonSerializerOptions.Web) ?? throw new JsonException("it is empty");
            if (Convert.FromHexString(read.SendByteMap).Distinct().Count() != 256) throw new FormatException("sendByteMap must hold every value from 00 to FF once");
            return read;
        }
        catch (Exception error) when (error is JsonException or FormatException or IOException or UnauthorizedAccessException)
        {
            return new() { SendByteMap = "", ValidateKey = "", LogonValidateNumber = 0, LogonValidateText = "", RoomValidateNumber = 0, RoomValidateText = "", Problem = error.Message };
        }
    }
}
