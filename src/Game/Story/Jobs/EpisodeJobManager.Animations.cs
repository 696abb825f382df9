using System.Globalization;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Story;

/// <summary>Which animations belong to the places in a room that can be tapped, and on which tracks they play.</summary>
public sealed partial class EpisodeJobManager
{
    static readonly string[] answers = ["_touch", "_dialog", "_click", "_on", "_off"], lives = ["_idle", "_on", "_off"];

    /// <summary>
    /// The name of the first animation of a place, or an empty text if it has none. With isSetAnim it is one that answers a tap, otherwise
    /// one that plays by itself.
    /// </summary>
    public static string FindAnimation(Skeleton graphic, string name, bool isSetAnim) =>
        graphic.Data?.Animations.FirstOrDefault(animation => (isSetAnim ? answers : lives).Any(end => animation.Name == name + end))?.Name ?? "";

    /// <summary>
    /// What follows the animation that answers a tap: "dialog" for a scene, "click" for a lasting change, "on" for a switch. Otherwise the
    /// name of the animation that plays next, or an empty text if there is none.
    /// </summary>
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

    /// <summary>
    /// The number of the track for the animations of a place that can be tapped. It consists of the prop's number, a 1 and the place's
    /// number: prop 3 and place 2 give 312.
    /// </summary>
    public static int SetRigAnimTrack(int idx, int bone) =>
        int.Parse(string.Create(CultureInfo.InvariantCulture, $"{idx}1{bone}"), CultureInfo.InvariantCulture);

    public static string SetInitClickAnim(ProbInteraction data, int variation) => RoomNames.Hotspot(data.idx, variation, data.bone) + "_click";

    public static string SetInitOnOffAnim(ProbInteraction data) => RoomNames.Hotspot(data.idx, data.bone) + (data.interaction ? "_on" : "_off");
}
