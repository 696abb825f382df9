using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>A page that has nothing to do yet: a picture, a word, a sentence, and one button: mostly the way back to the game.</summary>
static class WaitingPage
{
    /// <summary>What pages without a room stand on.</summary>
    public static Rect Background() => new()
    {
        Anchors = Anchors.Fill,
        Children =
        {
            new Image(Color.Hex(0xfbe9cf)) { Anchors = Anchors.Fill },
            new Image("Fx_Rays", 1500, 1500) { Y = 130, Color = Color.White, Alpha = 0.5f },
        },
    };

    /// <param name="picture">What the page is about.</param>
    /// <param name="term">Of the word; the sentence has the same with "_Desc".</param>
    /// <param name="back">What the button does.</param>
    /// <param name="level">Named in the sentence.</param>
    /// <param name="button">The term on it.</param>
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
