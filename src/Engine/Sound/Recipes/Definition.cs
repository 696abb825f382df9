namespace Velmorra.Engine.Sound;

/// <summary>A named thing in a sound file: its first line says what and which, the indented lines below describe it.</summary>
abstract class Definition(string name)
{
    public string Name => name;

    /// <summary>Reads one indented line, whose first word is already taken.</summary>
    public abstract void Read(string keyword, Words words, SoundBook book);

    /// <summary>What is still missing when the last line was read, if anything.</summary>
    public abstract string? Lacks { get; }
}
