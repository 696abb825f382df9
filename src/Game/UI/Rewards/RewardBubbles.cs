using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>The bubbles over a list of gifts. They tell what is in a gift, or what it takes to get it, until the next touch.</summary>
public sealed class RewardBubbles : Rect
{
    /// <summary>The first bubble hangs below a gift, the second stands above it.</summary>
    readonly RewardBubble[] objBubble = [new(isBelow: true), new()];

    public RewardBubbles()
    {
        foreach (var bubble in objBubble) Children.Add(bubble);
    }

    /// <param name="tallness">The height of the gift, which the bubble doesn't cover.</param>
    /// <returns>False if there is nothing to tell, or a bubble shows already.</returns>
    public bool Show(SceneObject gift, float tallness, IReadOnlyList<SpecReward> rewards, string desc)
    {
        if (objBubble[0].isOpen || objBubble[1].isOpen || (rewards.Count == 0 && desc == "")) return false;
        var place = ToLocal(gift.World.Translation);
        bool isUp = place.Y < 0;
        var bubble = objBubble[isUp ? 1 : 0];
        bubble.Init(rewards, desc);
        float away = (tallness + bubble.Height) / 2 + RewardBubble.Apart;
        bubble.PopUp(new(place.X, place.Y + (isUp ? away : -away)), place.X, Width);
        return true;
    }

    public void Hide() => objBubble[0].Active = objBubble[1].Active = false;
}
