namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    static Needs[] Covers =>
    [
        new("O17", "1 2", States: Poked, Effects: "Crush", Sounds: "ob_rope ob_rope_touch"),
        new("V1", Parts: "Patch", States: "Interact Spawn", Effects: "Crush", Sounds: "ob_jam_touch ob_honey_jam"),
        new("V3", Parts: "Patch", States: "Interact Spawn", Effects: "Crush", Sounds: "ob_plate_touch ob_plate_crush"),
    ];
}
