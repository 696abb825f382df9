using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>
/// What a page shows while there is nothing to do on it: a picture, a title, a sentence, and a button that usually leads home.
/// </summary>
static class WaitingPage
{
    /// <summary>The background of pages that don't show the room.</summary>
    public static Rect Background() => new()
    {
        Anchors = Anchors.Fill,
        Children =
        {
            new Image(Color.Hex(0xfbe9cf)) { Anchors = Anchors.Fill },
            new Image("Fx_Rays", 1500, 1500) { Y = 130, Color = Color.White, Alpha = 0.5f },
        },
    };

    /// <param name="picture">The name of a sprite that shows what the page is about.</param>
    /// <param name="term">The term of the title. The term of the sentence is the same with "_Desc" added.</param>
    /// <param name="back">What the button does.</param>
    /// <param name="level">A level that the sentence names; 0 for none.</param>
    /// <param name="button">The term of the button's text.</param>
    public static Rect Build(string picture, string term, Action back, int level = 0, string button = "Lobby_Waiting_Back")
    {
        var sentence = new Label(Look.Body with { Size = 28 }) { Term = $"{term}_Desc", Y = -226, Width = 560, Height = 110 };
        if (level > 0) sentence.With("level", level.ToString(CultureInfo.InvariantCulture));
        return new()
        {
            Anchors = Anchors.Fill,
            Children =
            {
                Background(),
                new Panel(Look.Frame, 640, 860)
                {
                    Y = 20, CatchesTouches = false,
                    Children =
                    {
                        new Image(picture, 560, 460) { Y = 152, KeepsAspect = true },
                        new Label(Look.Headline with { Size = 40 }) { Term = term, Y = -134, Width = 580, Height = 60 },
                        sentence,
                        new Button(Look.Green, 320, 100) { Label = { Term = button }, Anchors = Anchors.Bottom, Y = 88, Clicked = back },
                    },
                },
            },
        };
    }
}
