using System.Globalization;

namespace Velmorra.Story;

/// <summary>What the parts of a room's skeleton are called. Numbers stand in them without leading zeros.</summary>
static class RoomNames
{
    /// <summary>The bare room, and what moves in it from the start.</summary>
    public const string Base = "BE";

    /// <summary>The mess of a room that nobody has cleaned up yet.</summary>
    public const string Dirt = "LV00_01";

    public const int CleanUp = 0, LastVisible = 49;

    public static bool IsVisible(int prop) => prop is > CleanUp and <= LastVisible;

    public static string Prop(int prop) => string.Create(CultureInfo.InvariantCulture, $"LV0{prop}");

    /// <summary>A prop in one of its looks; 0 is the first as well.</summary>
    public static string Skin(int prop, int variation) =>
        string.Create(CultureInfo.InvariantCulture, $"{Prop(prop)}_0{Math.Max(1, variation)}");

    /// <summary>The same for all looks.</summary>
    public static string Build(int prop) => Skin(prop, 1);

    /// <summary>What can be tapped, and the beginning of its animations; the same for all looks.</summary>
    public static string Hotspot(int prop, int bone) => Hotspot(prop, 1, bone);

    public static string Hotspot(int prop, int variation, int bone) =>
        string.Create(CultureInfo.InvariantCulture, $"{Skin(prop, variation)}_0{bone}");
}
