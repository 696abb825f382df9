/*
 * Supplies the rows for four kinds whose sprites are named by colour letters, with two shared name
 * lists for rows that ask for the same set.
 */
namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    /// <summary>
    /// A change to either list changes what several rows demand. O20 spells out its own sprites
    /// because it asks for five colours, without O.
    /// </summary>
    const string CrushOfEachColour = "R-Crush G-Crush B-Crush Y-Crush P-Crush O-Crush", TwoOfEachColour = "R1 R2 G1 G2 B1 B2 Y1 Y2 P1 P2 O1 O2";

    static Needs[] Coloured =>
    [
        new("O2", TwoOfEachColour, States: Poked, Effects: CrushOfEachColour, Sounds: "ob_box_touch ob_color_box"),
        new("O20", "Body-R Body-G Body-B Body-Y Body-P Handle-R Handle-G Handle-B Handle-Y Handle-P", "Net", States: "Idle Interact Crush", Effects: "Crush", Sounds: "ob_water_balloon"),
        new("O28", "R G B Y P O", States: $"{Falls} Interact", Effects: CrushOfEachColour, Sounds: "ob_button"),
        new("O46", TwoOfEachColour, States: $"{Falls} {Poked}", Effects: CrushOfEachColour, Sounds: "ob_toy_block_touch ob_toy_block_break"),
    ];
}
