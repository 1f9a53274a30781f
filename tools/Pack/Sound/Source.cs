/*
 * Names the sources that can begin a layer's line, in upper or lower case.
 */
namespace Pack.Sound;

internal enum Source { Sine, Triangle, Saw, Square, Noise, String, Voice }
