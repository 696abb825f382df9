/*
 * Supplies the rows for seven kinds with few names each to the kinds table that LookTests checks
 * and plays.
 */
namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    /// <summary>
    /// Effects are looked up exactly as written, so the place of the number matters: O7 needs
    /// "1-Crush", while kinds in other tables need "Crush-1". O13 lists Interact alone, so the
    /// check doesn't ask it for a Crush state.
    /// </summary>
    static Needs[] Nudged =>
    [
        new("O4", States: $"{Falls} {Poked}", Effects: "Crush", Sounds: "ob_biscuit_touch ob_biscuit"),
        new("O7", "1 2 3", States: Poked, Effects: "1-Crush 2-Crush 3-Crush", Sounds: "ob_cat_statue_touch ob_cat_statue_1 ob_cat_statue_2 ob_cat_statue_3"),
        new("O12", "1", States: $"{Falls} Interact", Effects: "Crush", Sounds: "ob_chick"),
        new("O13", States: "Interact", Effects: "Crush", Sounds: "ob_liquorice"),
        new("O15", States: $"{Falls} {Poked}", Effects: "Crush", Sounds: "ob_elephant_statue_touch ob_elephant_ivory"),
        new("O29", States: $"{Falls} Interact", Effects: "Crush", Sounds: "ob_chocolate_frog"),
        new("O47", "1 2", States: $"{Falls} Crush Interact_1 Interact_2", Effects: "Crush Collect", Sounds: "ob_jewel_box_touch ob_jewel_box_open ob_jewel_box_break"),
    ];
}
