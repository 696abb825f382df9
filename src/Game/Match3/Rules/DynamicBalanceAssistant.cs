using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Helps a player who falls behind, by choosing what the generators drop. A level may have none.</summary>
public abstract class DynamicBalanceAssistant : Component
{
    public abstract void Initialize(DynamicBalanceInfo info);

    /// <summary>Asked before every weighted choice.</summary>
    public abstract bool IsDynamicBalanceActive();

    /// <summary>Reweights the table and picks from it.</summary>
    public abstract BlockKey GetBlockKey(OrderedDictionary<BlockKey, float> list);
}
