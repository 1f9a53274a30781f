using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Compiled, since reading by reflection is slow at the first time.</summary>
[JsonSourceGenerationOptions(DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(BundleIndex))]
internal sealed partial class BundleJson : JsonSerializerContext;
