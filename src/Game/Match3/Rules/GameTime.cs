namespace Module_3Match;

/// <summary>
/// The time that is left in a level against the clock, in whole seconds and never below 0. Other levels only count moves.
/// </summary>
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
