namespace Module_3Match;

/// <summary>A level that cannot be read or built, with the field and the text at fault.</summary>
public sealed class LevelFormatException(string message) : Exception(message);
