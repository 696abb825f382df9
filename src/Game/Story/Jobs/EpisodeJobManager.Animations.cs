using System.Globalization;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Story;

/// <summary>Which animations belong to what can be tapped, and on which tracks they play.</summary>
public sealed partial class EpisodeJobManager
{
    static readonly string[] answers = ["_touch", "_dialog", "_click", "_on", "_off"], lives = ["_idle", "_on", "_off"];

    /// <summary>The first one that answers a tap, or goes on by itself; the order is the skeleton's. Empty for none.</summary>
    public static string FindAnimation(Skeleton graphic, string name, bool isSetAnim) =>
        graphic.Data?.Animations.FirstOrDefault(animation => (isSetAnim ? answers : lives).Any(end => animation.Name == name + end))?.Name ?? "";

    /// <summary>The kind of an animation; of one that plays once, what goes on after it.</summary>
    public static string FindEndAnimation(Skeleton graphic, string name)
    {
        int end = name.LastIndexOf('_');
        switch (name[(end + 1)..])
        {
            case "dialog": return "dialog";
            case "click": return "click";
            case "on" or "off": return "on";
            case "touch" when graphic.Data?.FindAnimation(name[..end] + "_idle") is { } idle: return idle.Name;
            default: return "";
        }
    }

    /// <summary>The prop, a 1, and the place, written one after the other.</summary>
    public static int SetRigAnimTrack(int idx, int bone) =>
        int.Parse(string.Create(CultureInfo.InvariantCulture, $"{idx}1{bone}"), CultureInfo.InvariantCulture);

    public static string SetInitClickAnim(ProbInteraction data, int variation) => RoomNames.Hotspot(data.idx, variation, data.bone) + "_click";

    public static string SetInitOnOffAnim(ProbInteraction data) => RoomNames.Hotspot(data.idx, data.bone) + (data.interaction ? "_on" : "_off");
}
