namespace Velmorra.Engine.Sound;

/// <summary>A sound file that can't be understood. The message starts with the file, the line and the column.</summary>
public sealed class SoundRecipeException(string file, int line, int column, string complaint)
    : Exception($"{file}({line},{column}): {complaint}");
