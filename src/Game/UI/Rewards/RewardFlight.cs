using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>How a reward flies, and where to. Places are on the layer of the flights: zero is the middle of the screen.</summary>
public sealed class RewardFlight
{
    public required ShowGetItemType Kind;
    public required ItemType Reward;
    public int Amount = 1;

    /// <summary>An object that flies itself, instead of new icons. Null for new icons.</summary>
    public SceneObject? Icon;
    public Vector2 From, To;

    /// <summary>
    /// The counter or button that receives the reward. In the lobby it bounces at each arrival. Null if only <see cref="To"/> is given.
    /// </summary>
    public Rect? Target
    {
        get;
        init
        {
            field = value;
            // Rewards land on a counter's picture, so that its number can be read.
            if ((value is CounterFrame counter ? counter.Picture : value) is { } end) To = ItemGetTween.FromScreen(end.ToScreen(default));
        }
    }

    public float StartScale = 1, EndScale = 1;

    /// <summary>How long each icon flies, and how long it waits before that.</summary>
    public float Seconds = 0.5f, SpawnDelay;

    /// <summary>How far new icons scatter around the start; for an arc also its radius.</summary>
    public float Radius;

    /// <summary>How far a straight flight steps back before the dash, as a factor.</summary>
    public float StepBack = 1;

    /// <summary>
    /// Whether a curve bends to the other side, and whether it hangs lower. An arc that bends takes the shorter way round its circle.
    /// </summary>
    public bool Bends, Hangs;

    /// <summary>Whether new icons grow, flutter or pop up.</summary>
    public bool Grows, Flutters, Pops;

    /// <summary>Whether the icon goes back to the pool when it lands.</summary>
    public bool Returns = true;

    /// <summary>
    /// Called when the first icon lands, and when the last one does. If there is only one, they are called in this order.
    /// </summary>
    public Action? Landed, Done;

    // Nothing in the game sets these yet.

    /// <summary>Whether an arc goes the other way round its circle.</summary>
    public bool Turns;

    /// <summary>Whether new icons of a straight flight show their amount.</summary>
    public bool ShowsAmount;

    /// <summary>Whether the device vibrates and the target bounces as a straight flight arrives.</summary>
    public bool IsFelt = true;
}
