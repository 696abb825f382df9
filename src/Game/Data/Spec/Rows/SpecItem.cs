namespace Velmorra.Data;

/// <summary>Name of an item and the level that unlocks it.</summary>
public sealed class SpecItem
{
    /// <summary>An ItemType value.</summary>
    public int id;
    public string? name;
    public string? desc;
    public int unlock_level;
}
