namespace Velmorra.Data;

/// <summary>
/// Something that the player has bought, won against others or been given. The player gets it once, whichever of their devices takes it.
/// </summary>
public interface IFromOutside
{
    /// <summary>Identifies the thing. The key is the same on every device.</summary>
    string Key { get; }
}
