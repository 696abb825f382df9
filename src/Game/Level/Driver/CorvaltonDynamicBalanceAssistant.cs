using Module_3Match;
using Velmorra.Data;

namespace Velmorra.Level;

/// <summary>Helps only players who are stuck or come back, and as strongly as the game's tuning says.</summary>
sealed class CorvaltonDynamicBalanceAssistant : DynamicBalanceAssistant
{
    public override float DynamicBalanceRate => OptionDataManager.DynamicValue;

    public override bool IsDynamicBalanceActive() => base.IsDynamicBalanceActive() && PlayerDataManager.GetDynamicBalanceActive();
}
