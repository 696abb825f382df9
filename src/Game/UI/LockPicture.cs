using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>Lies on what isn't open yet.</summary>
public sealed class LockPicture(float side) : Image("Icon_Lock", side, side)
{
    /// <summary>It says no.</summary>
    public void Shake()
    {
        Tweens.RewindAll(this);
        this.RotateTo(14, 0.07f).Loop(6, backAndForth: true);
    }
}
