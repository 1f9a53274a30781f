/*
 * Adds nothing of its own; all behaviour comes from StonBase.
 */
using Client.Framework;

namespace Client.Games.Small;

public sealed class GameSton : StonBase;
