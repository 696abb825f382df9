using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>Keeps an object at the same relative point of a rectangle, whatever size the rectangle takes.</summary>
public sealed class RelativePosition : Component
{
    public required SceneObject targetRectTransform;

    /// <summary>The point, as shares of the rectangle from its lower left corner.</summary>
    public Vector2 pivot = new(0.5f);

    public Vector2 offset;

    protected override void OnEnable()
    {
        ((Rect)Object).SizeChanged += Place;
        Place();
    }

    protected override void OnDisable() => ((Rect)Object).SizeChanged -= Place;

    void Place()
    {
        var own = (Rect)Object;
        targetRectTransform.Position = new(own.Corner + own.Size * pivot + offset, 0);
    }
}
