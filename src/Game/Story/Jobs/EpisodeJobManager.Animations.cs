using System.Globalization;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Story;

/// <summary>Which animations belong to the places in a room that can be tapped, and on which tracks they play.</summary>
public sealed partial class EpisodeJobManager
{
    static readonly string[] answers = ["_touch", "_dialog", "_click", "_on", "_off"], lives = ["_idle", "_on", "_off"];

    /// <summary>
    /// The name of a place's first animation: with isSetAnim of those that answer a tap, otherwise of those that play by themselves. Empty
    /// for none.
    /// </summary>
    public static string FindAnimation(Skeleton graphic, string name, bool isSetAnim) =>
        graphic.Data?.Animations.FirstOrDefault(animation => (isSetAnim ? answers : lives).Any(end => animation.Name == name + end))?.Name ?? "";

    /// <summary>
    /// What the animation that answers a tap leads to: "dialog" to a scene, "click" to a lasting change, "on" to a switch. For a mere touch
    /// it is the animation that goes on afterwards, or nothing.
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
    /// The track for the animations of a place that can be tapped. Its number is
    /// that of the prop, a 1 and that of the place in a row: 3 and 2 give 312.
    /// </summary>
    public static int SetRigAnimTrack(int idx, int bone) =>
        int.Parse(string.Create(CultureInfo.InvariantCulture, $"{idx}1{bone}"), CultureInfo.InvariantCulture);

    public static string SetInitClickAnim(ProbInteraction data, int variation) => RoomNames.Hotspot(data.idx, variation, data.bone) + "_click";

    public static string SetInitOnOffAnim(ProbInteraction data) => RoomNames.Hotspot(data.idx, data.bone) + (data.interaction ? "_on" : "_off");
}
