using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>How far the room is, and the box that waits on the way.</summary>
sealed class EpisodeProgress : Rect
{
    const float BarWidth = 330, BarHeight = 42;

    readonly ProgressBar bar = new(BarWidth, BarHeight);
    readonly Image box = new(MNRes.GetRewardBoxSprite(3), 92, 92) { X = BarWidth / 2 + 16, Y = 8 };
    readonly CheckBadge tick = new(42) { X = BarWidth / 2 + 46, Y = -18, Active = false };

    public EpisodeProgress() : base(BarWidth, BarHeight)
    {
        Name = "EpisodeProgress";
        Children.Add(new Panel(Look.Counter, BarWidth + 22, BarHeight + 20) { CatchesTouches = false });
        Children.Add(bar);
        Children.Add(box);
        Children.Add(tick);
    }

    /// <summary>Only a finished room has no box ahead: its last one was opened.</summary>
    public void Show(int value, int maxValue)
    {
        bar.Show(value, maxValue);
        tick.Active = value >= maxValue;
    }

    public void ShowBox(int grade) => box.Show(MNRes.GetRewardBoxSprite(grade));
}
