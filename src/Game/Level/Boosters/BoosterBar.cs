using Module_3Match;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>Builds the row below the board: the boosters, and the button that pauses the level.</summary>
static class BoosterBar
{
    public static Rect Build(BoosterEnabler enabler)
    {
        var row = new Rect(680, 130) { Name = "Boosters", Anchors = Anchors.Bottom, Y = 100 };
        foreach (var type in Enum.GetValues<Booster.Type>()) row.Children.Add(new IngameBoosterButton(type, enabler) { X = -247 + (int)type * 122 });
        row.Children.Add(new BtnOption { X = 270 });
        return row;
    }
}
