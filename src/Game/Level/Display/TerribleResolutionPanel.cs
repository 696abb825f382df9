using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>Keeps a display away from the upper and lower end of very tall screens.</summary>
public sealed class TerribleResolutionPanel : Component, IStart
{
    public void Start()
    {
        if (UIManager.Instance.IsTerribleResolution()) ((Rect)Object).Anchors = new(new(0, 0.07f), new(1, 0.93f));
    }
}
