namespace Velmorra.Data;

/// <summary>
/// Something that the player has bought, won against others or been given. The player gets it only
/// once, no matter on which device.
/// </summary>
public interface IFromOutside
{
    /// <summary>Identifies the thing. The key is the same on every device.</summary>
    string Key { get; }
}
