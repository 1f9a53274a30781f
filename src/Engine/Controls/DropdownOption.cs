/*
 * Pairs an option's text with an optional picture, compared by value.
 */
namespace Engine;

public sealed record DropdownOption(string Text, Sprite? Picture = null);
