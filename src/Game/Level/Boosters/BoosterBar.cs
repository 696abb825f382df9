using Module_3Match;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>The boosters below the board, and the button for a break.</summary>
static class BoosterBar
{
    static readonly Booster.Type[] kinds = [Booster.Type.Hammer, Booster.Type.Darts, Booster.Type.Roller, Booster.Type.Shuffler];

    public static Rect Build(BoosterEnabler enabler)
    {
        var row = new Rect(680, 130) { Name = "Boosters", Anchors = Anchors.Bottom, Y = 100 };
        for (int i = 0; i < kinds.Length; i++) row.Children.Add(new IngameBoosterButton(kinds[i], enabler) { X = -247 + i * 122 });
        row.Children.Add(new BtnOption { X = 270 });
        return row;
    }
}
