using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>What all icons of one flight have in common. Places are on the layer of the flights.</summary>
sealed class RewardFlight
{
    public required ShowGetItemType Kind;
    public required ItemType Reward;
    public required int Amount;
    public required Vector2 From, To;
    public Rect? Target;
    public float StartScale, EndScale, Seconds, Radius, SpawnDelay, StepBack;
    public bool Bends, Hangs, Grows, Flutters, Returns, Pops, IsLobby, ShowsCount, IsIcon;

    /// <summary>At the first arrival, and at the last.</summary>
    public Action? Landed, Done;
}
