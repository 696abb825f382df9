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

    /// <summary>Flown itself, instead of new icons.</summary>
    public SceneObject? Icon;
    public Vector2 From, To;

    /// <summary>Receives the reward in its middle, and gets a punch at each arrival.</summary>
    public Rect? Target
    {
        get;
        init
        {
            field = value;
            // Into a counter's picture, so that its number can be read while it rains coins.
            if ((value is CounterFrame counter ? counter.Picture : value) is { } end) To = ItemGetTween.FromScreen(end.ToScreen(default));
        }
    }

    public float StartScale = 1, EndScale = 1;

    /// <summary>That one icon flies, and before it starts.</summary>
    public float Seconds = 0.5f, SpawnDelay;

    /// <summary>How far new icons scatter around the start; for an arc also its radius.</summary>
    public float Radius;

    /// <summary>How far it steps back before the dash.</summary>
    public float StepBack = 1;

    /// <summary>The curve or the arc bends to the other side; the curve hangs lower.</summary>
    public bool Bends, Hangs;

    /// <summary>New icons grow, flutter or pop up.</summary>
    public bool Grows, Flutters, Pops;

    /// <summary>The icon goes back to the pool when it lands.</summary>
    public bool Returns = true;

    /// <summary>At the first arrival, and at the last, in this order if they are one.</summary>
    public Action? Landed, Done;

    // Nothing in the game sets these yet.

    /// <summary>An arc goes the other way round.</summary>
    public bool Turns;

    /// <summary>New icons of a straight flight show their amount.</summary>
    public bool ShowsAmount;

    /// <summary>Off for a straight flight whose arrival is neither felt nor punches the target.</summary>
    public bool IsFelt = true;
}
