/*
 * Supplies the rows for O17 and V1 to V3 to the kinds table; V2 has so many numbered parts that a
 * helper writes out their names.
 */
namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    static Needs[] Covers =>
    [
        new("O17", "1 2", States: Poked, Effects: "Crush", Sounds: "ob_rope ob_rope_touch"),
        new("V1", Parts: "Patch", States: "Interact Spawn", Effects: "Crush", Sounds: "ob_jam_touch ob_honey_jam"),
        new("V2", "R G B Y P O", $"pivot curtain_main curtain_bottom_deco curtain_bottom_deco_shadow curtain_top_deco curtain_top_deco_shadow curtain_top curtain_top_shadow curtain_top_shadow_1 curtain_top_shadow_2 tag_parent {Tags("tag_h")} {Tags("tag_count_h")}",
            Effects: "reduce_hp crush_1 crush_bar crush_tag_small crush_tag_medium crush_tag_large", Sounds: "ob_shutter_block_collect ob_shutter_break"),
        new("V3", Parts: "Patch", States: "Interact Spawn", Effects: "Crush", Sounds: "ob_plate_touch ob_plate_crush"),
    ];

    /// <summary>
    /// The second argument of Range is a count, not an end: nine heights from 3 to 11.
    /// Tags("tag_h") gives "tag_h_3 tag_h_4" and so on up to "tag_h_11".
    /// </summary>
    static string Tags(string name) => string.Join(' ', Enumerable.Range(3, 9).Select(height => $"{name}_{height}"));
}
