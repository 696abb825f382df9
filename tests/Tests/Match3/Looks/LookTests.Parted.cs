namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    static Needs[] Parted =>
    [
        new("O8", "mission", "UL UR DL DR", Poked, "R-Crush G-Crush B-Crush Y-Crush P-Crush O-Crush Crush", "ob_cup_box_touch ob_cup_break ob_cup_break_end"),
    ];
}
