using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>A reward box on the progress bar of a room. Its number says how many props have to be built for it.</summary>
sealed class JobRewardItem : Button
{
    public JobRewardItem(int built, List<SpecReward> rewards, float place, bool isReached) : base(null, 76, 90)
    {
        id = built;
        Name = $"Box {built}";
        this.rewards = rewards;
        Anchors = Anchors.At(place, 0.5f);
        Children.Add(new Image(MNRes.GetRewardBoxSprite(rewards.FirstOrDefault()?.grade ?? 1), 68, 68) { Y = 6 });
        Children.Add(isReached
            ? new CheckBadge(38) { Y = -38 }
            : new Label(Look.Count with { Size = 26 }) { Text = built.ToString(CultureInfo.InvariantCulture), Y = -42 });
    }

    public int id { get; }
    public List<SpecReward> rewards { get; }
}
