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

/// <summary>Whole seconds left, never below 0.</summary>
public sealed class GameTime(int value, Action? onValueChanged)
{
    int value = value;

    public int Value
    {
        get => value;
        set
        {
            this.value = Math.Max(0, value);
            onValueChanged?.Invoke();
        }
    }
}
