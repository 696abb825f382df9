using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Moves its object down by the height of the notch.</summary>
public sealed class NotchScreenPosition : Component
{
    protected override void OnWake()
    {
        if (!UIManager.Instance.IsTerribleResolution()) Object.Y -= UIManager.Instance.GetNotchHeight();
    }
}
