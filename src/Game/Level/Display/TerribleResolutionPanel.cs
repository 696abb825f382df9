using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>On the tallest screens a display keeps away from both ends.</summary>
public sealed class TerribleResolutionPanel : Component, IStart
{
    const float TallestRatio = 2.25f;

    public void Start()
    {
        if (Screen.Height / Screen.Width > TallestRatio) ((Rect)Object).Anchors = new(new(0, 0.07f), new(1, 0.93f));
    }
}
