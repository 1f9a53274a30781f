namespace Server;

/// <summary>Equipment in a letter: a cannon (1), a wing (2) or a rune (3).</summary>
/// <param name="Value">The bit of the equipment.</param>
/// <param name="Count">The number of fragments; for whole equipment, the days until it expires, 0 for never.</param>
public sealed record GiftEquipment(byte Kind, long Value, bool Fragments, int Count);
