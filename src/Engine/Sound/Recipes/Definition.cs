namespace Velmorra.Engine.Sound;

/// <summary>
/// Something that a sound file defines, such as a sound or a piece of music. The first line tells its kind and name, the indented lines
/// below describe it.
/// </summary>
abstract class Definition(string name)
{
    public string Name => name;

    /// <summary>Reads one indented line, whose first word is already taken.</summary>
    public abstract void Read(string keyword, Words words, SoundBook book);

    /// <summary>What the definition still lacks after its last line; null if it is complete.</summary>
    public abstract string? Lacks { get; }
}
