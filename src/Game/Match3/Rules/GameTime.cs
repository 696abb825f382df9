namespace Module_3Match;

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
