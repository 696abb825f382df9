/*
 * Supplies the rows for five kinds that are built from named parts and ask for no sprites by name;
 * LookTests joins them to its kinds table and checks them there.
 */
namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    /// <summary>
    /// Names are cut at spaces alone, so "2(5)" is one state, brackets included, and "1-F" is one
    /// part. Leaving out Sprites asks for none, and so the lists that follow it need their labels.
    /// The order of names within a list has no effect on the check.
    /// </summary>
    static Needs[] Boxes =>
    [
        new("O5", Parts: "Cover1 Cover2 UL UR DL DR", States: Poked, Effects: "Crush-Cover Crush-Box Crush-B Crush-R Crush-P Crush-G",
            Sounds: "ob_cookie_box_touch ob_cookie_box_1 ob_cookie_box_2 ob_cookie_box_3"),
        new("O11", Parts: "1 2 3 4", States: Poked, Effects: "Effect_1 Effect_2 Effect_3 Effect_4 Effect_Last",
            Sounds: "ob_tool_box_touch ob_tool_box_1 ob_tool_box_2"),
        new("O27", Parts: "Door Curtain_L Curtain_R Curtain_L_Shadow Curtain_R_Shadow Nose Scarf", States: "Interact 1 2(5) 3(5) 4(5)",
            Effects: "Crush-Door Crush-Rope Crush-All Collect",
            Sounds: "ob_teddy_bear_box_touch ob_teddy_bear_box_1 ob_teddy_bear_box_2_3 ob_teddy_bear_box_4 ob_teddy_bear_box_5"),
        new("O38", Parts: "Door1 Door2 Sunflowers 1 2 3 4 5 6 7 8 9 10 1-F 2-F 3-F 4-F 5-F 6-F 7-F 8-F 9-F", States: $"{Poked} Crush_Roof",
            Effects: "Crush-Door Crush-Flower Crush-All", Sounds: "ob_sunflower_box_1 ob_sunflower_box_2 ob_sunflower_box_end"),
        new("O41", Parts: "Door 1 2 3 4 5 6 7 8 9", States: Poked, Effects: "Crush-Door Crush-Icecream Crush-All",
            Sounds: "ob_ice_cream_box_touch ob_ice_cream_box_1 ob_ice_cream_box_2 ob_ice_cream_box_3"),
    ];
}
