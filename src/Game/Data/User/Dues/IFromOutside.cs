namespace Velmorra.Data;

/// <summary>Bought, won from others, or given: it is had once, whichever of the player's devices takes it.</summary>
public interface IFromOutside
{
    /// <summary>The same on every device.</summary>
    string Key { get; }
}
