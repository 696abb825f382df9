/*
 * Supplies the rows for five kinds with several numbered or placed parts to the kinds table that
 * LookTests checks and plays.
 */
namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    /// <summary>
    /// The Range for O18 yields the part names "0" to "19", twenty in all. O43 and O8 pass their
    /// five lists by position, so swapping two of them would look up names in the wrong place.
    /// </summary>
    static Needs[] Parted =>
    [
        new("O18", Parts: string.Join(' ', Enumerable.Range(0, 20)), States: "Interact", Effects: "Crush Crush-Frame", Sounds: "ob_badge_collection"),
        new("O23", Parts: "UL UR DL DR", States: Poked, Effects: "R-Crush G-Crush Y-Crush B-Crush Crush", Sounds: "ob_bomb_switch_1 ob_bomb_switch_2"),
        new("O24", Parts: "Line1 Line2 Line3 Line4 Line5 Line6 Line7 Line8", States: Poked, Effects: "R-Crush G-Crush Y-Crush B-Crush P-Crush O-Crush Crush",
            Sounds: "ob_firework_box_1 ob_firework_box_2"),
        new("O43", "R Y G B", "1 2 3 4", Poked, "Crush-Bulb Crush-All", "ob_bulb_light_touch ob_bulb_light_on ob_cup_break"),
        new("O8", "mission", "UL UR DL DR", Poked, "R-Crush G-Crush B-Crush Y-Crush P-Crush O-Crush Crush", "ob_cup_box_touch ob_cup_break ob_cup_break_end"),
    ];
}
