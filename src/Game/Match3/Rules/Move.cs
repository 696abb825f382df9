namespace Module_3Match;

/// <summary>The moves of a level: left, at the start, and made.</summary>
public sealed class Move(int count, Action? onValueChanged)
{
    public int Total;
    public readonly int Init = count;
    public int count = count;

    public int Count
    {
        get => count;
        set
        {
            count = value;
            onValueChanged?.Invoke();
        }
    }
}
