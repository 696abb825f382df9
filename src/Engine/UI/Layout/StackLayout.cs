using System.Numerics;

namespace Velmorra.Engine.UI;

/// <summary>Places children one after another, from the top down or from left to right.</summary>
public abstract class StackLayout(bool vertical) : LayoutGroup
{
    /// <summary>Where the children stand across the row or column: 0 at its left or top edge, 1 at its right or bottom edge.</summary>
    public float Across { get; set; } = 0.5f;

    /// <summary>Where the children stand along the row or column when there is room left: 0 at its start, 1 at its end.</summary>
    public float Along { get; set; }

    /// <summary>Whether each child is stretched across the whole row or column.</summary>
    public bool Stretches { get; set; }

    protected override Vector2 Place(Rect rect, List<Rect> children)
    {
        var room = rect.Size - Padding.Sum;
        float breadth = 0, length = Spacing * Math.Max(0, children.Count - 1);
        foreach (var child in children)
        {
            if (Stretches) Resize(child, vertical ? child.Size with { X = room.X } : child.Size with { Y = room.Y });
            breadth = Math.Max(breadth, vertical ? child.Width : child.Height);
            length += vertical ? child.Height : child.Width;
        }
        float at = Math.Max(0, (vertical ? room.Y : room.X) - length) * Along;
        foreach (var child in children)
        {
            var free = room - child.Size;
            if (vertical) Put(rect, child, free.X * Across, -at - child.Height);
            else Put(rect, child, at, -free.Y * Across - child.Height);
            at += (vertical ? child.Height : child.Width) + Spacing;
        }
        return vertical ? new(breadth, length) : new(length, breadth);
    }
}

public sealed class VerticalLayout() : StackLayout(vertical: true);

public sealed class HorizontalLayout() : StackLayout(vertical: false);
