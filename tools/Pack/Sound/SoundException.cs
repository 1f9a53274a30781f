namespace Pack.Sound;

public sealed class SoundException(string file, int line, string message)
    : Exception($"{file}({line}): {message}");
