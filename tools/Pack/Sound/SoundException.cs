/*
 * Puts the file's name without its folder, and the line, before the message.
 */
namespace Pack.Sound;

public sealed class SoundException(string file, int line, string message)
    : Exception($"{Path.GetFileName(file)}({line}): {message}");
