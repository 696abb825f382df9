using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.Shop;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The progress bar of a step of the collection, from the piece that is collected to the gift that the full bar brings.</summary>
sealed class CollectGauge : Rect
{
    public const float FillSeconds = 0.6f;

    readonly ProgressBar sldCollect;

    public CollectGauge(float width, float height) : base(width, height)
    {
        float side = height * 1.85f;
        Name = "CollectGauge";
        Children.Add(sldCollect = new(width, height) { Hidden = side * 0.43f });
        Children.Add(Piece = new() { Size = new(side * 0.86f), KeepsAspect = true, X = -width / 2 + 4, Y = 1 });
        Children.Add(Gift = new(side * 0.9f) { X = width / 2 - 9, Y = 8 });
    }

    /// <summary>The picture of a piece, where new pieces land.</summary>
    public Image Piece { get; }

    /// <summary>The gift that the full bar brings.</summary>
    public ShopRewardItem Gift { get; }

    public void Show(SpecCollectData step, int points)
    {
        Tweens.KillAll(sldCollect);
        Tweens.KillAll(sldCollect.Counts);
        Piece.Show(MNRes.GetEventSprietData(GameEndInfo.EventType.BlockCollect));
        sldCollect.Show(points, step.max_value);
        Gift.SetRewards(step.GetRewards());
        Gift.Active = true;
    }

    /// <summary>Fills the bar, to the step's goal at most. The caller needn't wait for the animation.</summary>
    public void FillTo(SpecCollectData step, int from, int to)
    {
        float goal = Math.Max(1, step.max_value);
        int shown = Math.Min(to, step.max_value);
        sldCollect.Counts.CountTo(from, shown, FillSeconds, string.Create(CultureInfo.InvariantCulture, $"/{step.max_value}"), "0");
        Tweens.Value(from / goal, shown / goal, FillSeconds, sldCollect.Fill).On(sldCollect);
    }
}
