/*
 * Describes a torpedo as an ItemData whose isNormal is true.
 */
namespace Client.Tables;

public sealed record BoomData(int id, string name, string description) : ItemData(id, name, description, isNormal: true);
