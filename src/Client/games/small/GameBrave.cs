/*
 * Adds nothing of its own; all behaviour comes from BraveBase.
 */
using Client.Framework;

namespace Client.Games.Small;

public sealed class GameBrave : BraveBase;
