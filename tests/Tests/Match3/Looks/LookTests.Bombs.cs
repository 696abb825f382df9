/*
 * Supplies the rows for seven block kinds, O14 to O45, to the kinds table, where Missing looks up
 * each listed name and NothingIsMissedWhileEverythingPlays sets the kinds out on a board.
 */
namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    /// <summary>
    /// O40 passes its lists by position, in the order of Needs: sprites, parts, states, effects,
    /// sounds. O34 has no sprites, so its later lists must be labelled, or the parts would be
    /// looked up as sprites.
    /// </summary>
    static Needs[] Bombs =>
    [
        new("O14", "1 2 3", States: Poked, Effects: "Crush", Sounds: "ob_bone_box"),
        new("O22", "1 2 3 4", States: $"{Falls} {Poked}", Effects: "0 1 2 3",
            Sounds: "ob_armor_pinata_touch ob_armor_pinata_1 ob_armor_pinata_2 ob_armor_pinata_3 ob_armor_pinata_4"),
        new("O32", "1 2 3", States: Poked, Effects: "Crush", Sounds: "ob_jam_jar"),
        new("O34", Parts: "Back Fuel Shell", States: "Interact Fill", Effects: "Fill Crush", Sounds: "ob_fuel_bomb_fill ob_fuel_tank"),
        new("O36", "1 2 3 4 5", States: "Idle Lv1 Lv2 Lv3 Lv4 Lv5 Crush", Effects: "Crush-2 Crush-3 Crush-4 Crush-5 Crush-6",
            Sounds: "ob_red_brick_ivy_touch ob_red_brick_ivy_1 ob_red_brick_ivy_5"),
        new("O40", "1 2 3 4", "Ribbon Top Flow", $"{Falls} Interact", "Crush-3-Ribbon Crush-3-Top Crush-2 Crush-1 Crush-0 Spawn",
            "ob_honey_bottle_touch ob_honey_bottle_1 ob_honey_bottle_4"),
        new("O45", "1 2 3", States: "Initialization Interact Crush_1 Crush_2 Crush_3 Crush_1_Initialization Crush_2_Initialization", Effects: "Crush",
            Sounds: "ob_boom_touch ob_boom_1 ob_boom_2"),
    ];
}
