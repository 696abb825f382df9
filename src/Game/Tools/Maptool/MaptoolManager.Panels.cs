namespace Module_3Match;

/// <summary>The panels, which the scene puts in place.</summary>
public partial class MaptoolManager
{
    public MaptoolDynamicBalancePanel dynamicBalancePanel = null!;
}
