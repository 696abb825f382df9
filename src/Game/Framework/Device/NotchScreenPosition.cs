using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Moves its object down by the height of the notch. Does nothing on very tall screens.</summary>
public sealed class NotchScreenPosition : Component
{
    protected override void OnWake()
    {
        if (!UIManager.Instance.IsTerribleResolution()) Object.Y -= UIManager.Instance.GetNotchHeight();
    }
}
