using System.Globalization;

namespace Velmorra.Story;

/// <summary>The names of the skins and animations in a room's skeleton. Each number in them has one 0 in front: prop 12 is LV012.</summary>
static class RoomNames
{
    /// <summary>The skin of the bare room, and the animation of what moves in it from the start.</summary>
    public const string Base = "BE";

    /// <summary>The skin with the mess of a room that nobody has cleaned up yet.</summary>
    public const string Dirt = "LV00_01";

    public const int CleanUp = 0, LastVisible = 49;

    public static bool IsVisible(int prop) => prop is > CleanUp and <= LastVisible;

    public static string Prop(int prop) => string.Create(CultureInfo.InvariantCulture, $"LV0{prop}");

    /// <summary>The skin of a prop in one of its looks. Looks are numbered from 1; 0 also means the first look.</summary>
    public static string Skin(int prop, int variation) =>
        string.Create(CultureInfo.InvariantCulture, $"{Prop(prop)}_0{Math.Max(1, variation)}");

    /// <summary>The animation that builds a prop, the same for all looks.</summary>
    public static string Build(int prop) => Skin(prop, 1);

    /// <summary>The name of a place that can be tapped. The names of its animations begin with it. It is the same for all looks.</summary>
    public static string Hotspot(int prop, int bone) => Hotspot(prop, 1, bone);

    public static string Hotspot(int prop, int variation, int bone) =>
        string.Create(CultureInfo.InvariantCulture, $"{Skin(prop, variation)}_0{bone}");
}
