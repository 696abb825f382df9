/*
 * Supplies the rows for O19, O16, O6 and O42 to the kinds table, from which the tests in LookTests
 * read them.
 */
namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    /// <summary>
    /// Names must match the assets in case too: O19 asks for the effect "crush", O16 for "Crush".
    /// </summary>
    static Needs[] Givers =>
    [
        new("O19", "mission", States: "Interact Crush", Effects: "collect crush", Sounds: "ob_popcorn_touch ob_popcorn_1 ob_popcorn_2"),
        new("O16", "mission", States: "Interact Crush", Effects: "Crush", Sounds: "ob_candy_bottle"),
        new("O6", "mission open done", States: "Idle Crush Change Interact_1 Interact_2", Effects: "collect",
            Sounds: "ob_piggy_bank_touch ob_piggy_bank_1 ob_piggy_bank_2"),
        new("O42", Parts: "Fire FX Cover", States: "Interact Crush_1 Crush_2 Crush_3 Change_1 Change_2", Sounds: "ob_toaster_touch ob_toaster_1 ob_toaster_2"),
    ];
}
