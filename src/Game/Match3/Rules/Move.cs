namespace Module_3Match;

/// <summary>
/// The moves of a level: how many were made (Total), how many there were at the start (Init), and how many are left (Count).
/// </summary>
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
