namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    static Needs[] Movers =>
    [
        new("O3", States: $"{Falls} Interact", Effects: "Collect Out", Sounds: "ob_mail_out ob_mail_out_touch"),
        new("O30", States: Poked, Effects: "Leap", Sounds: "ob_chocolate_pond"),
        new("O31", States: Poked, Effects: "Crush", Sounds: "ob_gummy_bear_touch ob_gummy_bear_crush_big"),
    ];
}
