/*
 * Supplies the rows for O3, O30, O31, O25 and O35 to the kinds table that LookTests checks and
 * plays.
 */
namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    /// <summary>
    /// A hyphen or underscore doesn't divide a name: "Lv1-2_Deco1" is one part, not a range of
    /// levels. O35 gives its sprites by position and labels the rest.
    /// </summary>
    static Needs[] Movers =>
    [
        new("O3", States: $"{Falls} Interact", Effects: "Collect Out", Sounds: "ob_mail_out ob_mail_out_touch"),
        new("O30", States: Poked, Effects: "Leap", Sounds: "ob_chocolate_pond"),
        new("O31", States: Poked, Effects: "Crush", Sounds: "ob_gummy_bear_touch ob_gummy_bear_crush_big"),
        new("O25", Parts: "1 2 3 4 5 6 Lv1-2 Lv3 Lv4-5 Lv1-2_Deco1 Lv1-2_Deco2 Lv4-5_Deco1 Lv4-5_Deco2", States: $"{Falls} {Poked}",
            Effects: "Crush-0 Crush-1 Crush-2 Crush-3 Crush-4 Crush-5", Sounds: "ob_boomerang_jar_touch ob_boomerang_bottle_1 ob_boomerang_bottle_6"),
        new("O35", "R G B Y P O", Parts: "Count", States: "Idle Interact Collect", Effects: "Collect", Sounds: "ob_lawn_mower_touch ob_lawn_mower_drive"),
    ];
}
