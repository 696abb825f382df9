using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>How far the room is, and the box that waits on the way.</summary>
public sealed class EpisodeProgress : Rect
{
    const float BarWidth = 330, BarHeight = 40, Inset = 5;

    readonly Panel filling = new(Look.Filling, BarHeight, BarHeight - 2 * Inset) { Anchors = Anchors.Left, Pivot = new(0, 0.5f), X = Inset, CatchesTouches = false };
    readonly Label txtProb = new(Look.Count with { Size = 24 }) { Y = 1 };
    readonly Image sldImage = new("Box3", 92, 92) { X = BarWidth / 2 + 16, Y = 8 };

    public EpisodeProgress() : base(BarWidth, BarHeight)
    {
        Name = "EpisodeProgress";
        Children.Add(new Panel(Look.Groove, 0, 0) { Anchors = Anchors.Fill, CatchesTouches = false });
        Children.Add(filling);
        Children.Add(txtProb);
        Children.Add(sldImage);
    }

    public void SetProbSld(int value, int maxValue)
    {
        float room = BarWidth - 2 * Inset;
        filling.Active = value > 0;
        filling.Width = Math.Max(BarHeight - 2 * Inset, room * value / Math.Max(1, maxValue));
        txtProb.Text = string.Create(CultureInfo.InvariantCulture, $"{value}/{maxValue}");
    }

    /// <summary>The box looks as good as the best that is in it.</summary>
    public void SetSldBoxImage(int item_group_id)
    {
        int grade = item_group_id == 0 ? 3 : SpecDataManager.Instance.GetRewardDataList(item_group_id).FirstOrDefault()?.grade ?? 3;
        sldImage.Show($"Box{Math.Clamp(grade, 1, 3)}");
    }
}
