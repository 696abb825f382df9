using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Takes its object away after a while.</summary>
public sealed class SelfDestruct : Component, IStart
{
    /// <summary>Seconds; at 0 it stays.</summary>
    public float selfdestruct_in = 4;

    public void Start()
    {
        if (selfdestruct_in != 0) Object.Destroy(selfdestruct_in);
    }
}
