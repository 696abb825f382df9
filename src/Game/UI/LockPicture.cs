using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>A padlock that lies on what isn't open yet.</summary>
public sealed class LockPicture(float side) : Image("Icon_Lock", side, side)
{
    public void Shake() => this.ShakeHead();
}
