using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Destroys its object after a while. Nothing in the game uses it yet.</summary>
public sealed class SelfDestruct : Component, IStart
{
    /// <summary>Seconds until the object is destroyed. At 0 it stays.</summary>
    public float selfdestruct_in = 4;

    public void Start()
    {
        if (selfdestruct_in != 0) Object.Destroy(selfdestruct_in);
    }
}
