/*
 * Narrows ItemData to skills by passing false for isNormal.
 */
namespace Client.Tables;

public sealed record SkillData(int id, string name, string description) : ItemData(id, name, description, isNormal: false);
