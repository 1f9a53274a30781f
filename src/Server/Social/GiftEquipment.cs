namespace Server;

/// <summary>A cannon (1) or wing (2) that lies in a letter, whole or in fragments.</summary>
public sealed record GiftEquipment(byte Kind, long Value, bool Fragments, int Count);
