using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>How far the room is, and the box that waits on the way.</summary>
sealed class EpisodeProgress : Rect
{
    const float BarWidth = 330, BarHeight = 42, Inset = 5, Shortest = BarHeight - 2 * Inset;

    readonly Panel filling = new(Look.Filling, Shortest, Shortest) { Anchors = Anchors.Left, Pivot = new(0, 0.5f), X = Inset, CatchesTouches = false };
    readonly Label counts = new(Look.Count with { Size = 24 }) { Y = 1 };
    readonly Image box = new(MNRes.GetRewardBoxSprite(3), 92, 92) { X = BarWidth / 2 + 16, Y = 8 };

    public EpisodeProgress() : base(BarWidth, BarHeight)
    {
        Name = "EpisodeProgress";
        Children.Add(new Panel(Look.Groove, 0, 0) { Anchors = Anchors.Fill, CatchesTouches = false });
        Children.Add(filling);
        Children.Add(counts);
        Children.Add(box);
    }

    public void Show(int value, int maxValue)
    {
        filling.Active = value > 0;
        filling.Width = Math.Max(Shortest, (BarWidth - 2 * Inset) * value / Math.Max(1, maxValue));
        counts.Text = string.Create(CultureInfo.InvariantCulture, $"{value}/{maxValue}");
    }

    public void ShowBox(int grade) => box.Show(MNRes.GetRewardBoxSprite(grade));
}
