using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>The bar that fills up to the room's next reward box. A tap shows what is in the box.</summary>
sealed class EpisodeProgress : Button
{
    const float BarWidth = 330, BarHeight = 42, Left = 22, Around = 20, OverBox = 64;

    /// <summary>How far the bubble stands to the left, so that it doesn't reach over the screen's edge.</summary>
    const float Inwards = 30;

    readonly ProgressBar bar = new(BarWidth, BarHeight);
    readonly Image box = new(MNRes.GetRewardBoxSprite(3), 92, 92) { X = BarWidth / 2 + 16, Y = 8, CatchesTouches = true };
    readonly CheckBadge tick = new(42) { X = BarWidth / 2 + 46, Y = -18, Active = false };
    readonly RewardBubble bubble = new();
    List<SpecReward> inside = [];
    int left;

    /// <param name="goOn">What a tap does once the room is finished.</param>
    public EpisodeProgress(Action goOn) : base(null, BarWidth + Left, BarHeight + Around)
    {
        Name = "EpisodeProgress";
        Clicked = () => (left > 0 ? Tell : goOn)();
        Children.Add(new Panel(Look.Counter, BarWidth + Left, BarHeight + Around) { CatchesTouches = false });
        Children.Add([bar, Rim, box, tick, bubble]);
    }

    /// <summary>The middle of the bar's upper edge, on which the dog lays its paws.</summary>
    public Rect Rim { get; } = new() { Y = (BarHeight + Around) / 2 };

    /// <summary>
    /// Shows how many jobs are done, and how many it takes to the next box. With the last box the
    /// room is finished, so the box gets a tick.
    /// </summary>
    public void Show(int value, int maxValue)
    {
        bar.Show(value, maxValue);
        left = maxValue - value;
        tick.Active = left <= 0;
    }

    public void ShowBox(List<SpecReward> inside, int grade)
    {
        this.inside = inside;
        box.Show(MNRes.GetRewardBoxSprite(grade));
    }

    void Tell()
    {
        bubble.Init(inside, "Lobby_Box", left);
        bubble.AnchoredPosition = new(box.X - Inwards, OverBox + bubble.Height / 2);
        bubble.PointAt(Inwards);
        bubble.PopIn(0.6f, 0.2f).Unscaled();
    }
}
