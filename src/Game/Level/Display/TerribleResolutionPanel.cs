using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>On the tallest screens a display keeps away from both ends.</summary>
public sealed class TerribleResolutionPanel : Component, IStart
{
    public void Start()
    {
        if (UIManager.Instance.IsTerribleResolution()) ((Rect)Object).Anchors = new(new(0, 0.07f), new(1, 0.93f));
    }
}
