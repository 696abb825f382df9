using System.Numerics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Buttons of one size side by side in the middle: as broad as there is room, up to a breadth that looks well.</summary>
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
