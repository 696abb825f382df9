using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>A page that has nothing to do yet: a picture, a word, a sentence, and the way back to the game.</summary>
static class WaitingPage
{
    /// <summary>Names the level that opens it.</summary>
    public static Rect Team(Action back)
    {
        int opens = OptionDataManager.Default_Guild_Create_Level;
        return PlayerDataManager.Level >= opens ? Build("Page_Team", "Lobby_Team", back)
            : Build("Page_Team", "Lobby_TeamLocked", back, opens.ToString(CultureInfo.InvariantCulture));
    }

    public static Rect Build(string picture, string term, Action back, string? number = null)
    {
        var sentence = new Label(Look.Body with { Size = 28 }) { Term = $"{term}_Desc", Y = -226, Width = 560, Height = 110 };
        if (number != null) sentence.With("level", number);
        return new()
        {
            Anchors = Anchors.Fill,
            Children =
            {
                new Image(Color.Hex(0xfbe9cf)) { Anchors = Anchors.Fill },
                new Image("Fx_Rays", 1500, 1500) { Y = 130, Color = Color.White, Alpha = 0.5f },
                new Panel(Look.Frame, 640, 860)
                {
                    Y = 20, CatchesTouches = false,
                    Children =
                    {
                        new Image(picture, 560, 460) { Y = 152, KeepsAspect = true },
                        new Label(Look.Headline with { Size = 40 }) { Term = term, Y = -134, Width = 580, Height = 60 },
                        sentence,
                        new Button(Look.Green, 320, 100) { Label = { Term = "Lobby_Waiting_Back" }, Anchors = Anchors.Bottom, Y = 88, Clicked = back },
                    },
                },
            },
        };
    }
}
