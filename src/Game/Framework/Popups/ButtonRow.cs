using System.Numerics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Places buttons of equal width side by side, centred. Their width is limited, so that a single button doesn't fill the row.</summary>
sealed class ButtonRow : LayoutGroup
{
    const float Gap = 22, Broadest = 290;

    protected override Vector2 Place(Rect rect, List<Rect> children)
    {
        float width = Math.Min(Broadest, (rect.Width + Gap) / Math.Max(1, children.Count) - Gap);
        float left = (rect.Width - children.Count * (width + Gap) + Gap) / 2;
        for (int i = 0; i < children.Count; i++)
        {
            children[i].Size = new(width, rect.Height);
            Put(rect, children[i], left + i * (width + Gap), -rect.Height);
        }
        return rect.Size;
    }
}
