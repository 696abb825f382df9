using Module_3Match;
using Velmorra.Data;

namespace Velmorra.Level;

/// <summary>Lets more useful pieces drop, but only for players who are stuck or come back. The game's options say how strongly.</summary>
sealed class CorvaltonDynamicBalanceAssistant : DynamicBalanceAssistant
{
    public override float DynamicBalanceRate => OptionDataManager.DynamicValue;

    public override bool IsDynamicBalanceActive() => base.IsDynamicBalanceActive() && PlayerDataManager.GetDynamicBalanceActive();
}
