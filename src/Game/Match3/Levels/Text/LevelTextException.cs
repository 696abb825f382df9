namespace Module_3Match;

/// <summary>A level text that can't be used, and the line that is wrong.</summary>
public sealed class LevelTextException(int line, string message) : Exception(message)
{
    public int Line => line;
}
