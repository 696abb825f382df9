/*
 * Sets a picture with a number on it beside a line of text, and centres the two as one row. Show
 * fills in both and switches the row on, undoing an earlier hiding by the popup.
 */
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>A line about what else comes with an offer.</summary>
sealed class OfferNote : Rect
{
    const float Longest = 500;

    readonly Label text = new(Look.Body with { Weight = FontWeight.ExtraBold, Wrap = false }) { Height = 48 },
        count = new(Look.Count with { Size = 26 }) { Y = 2 };

    public OfferNote(string icon) : base(0, 52)
    {
        Components.Add(new HorizontalLayout { Spacing = 10, Along = 0.5f });
        Children.Add(new Image(icon, 52, 52) { Children = { count } });
        Children.Add(text);
    }

    /// <param name="number">Stands on the picture.</param>
    public void Show(string words, string number = "")
    {
        text.Text = words;
        // The label is only as wide as its words, so that the row centres properly: 320 stays 320,
        // while 700 is cut to 500.
        text.Width = Math.Min(text.PreferredWidth, Longest);
        count.Text = number;
        Active = true;
    }
}
