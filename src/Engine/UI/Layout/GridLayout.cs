using System.Numerics;

namespace Velmorra.Engine.UI;

/// <summary>Rows of equal cells, filled from the upper left.</summary>
public sealed class GridLayout(float cellWidth, float cellHeight) : LayoutGroup
{
    public Vector2 Cell { get; set; } = new(cellWidth, cellHeight);

    /// <summary>The number of columns; 0 takes as many as the width has room for.</summary>
    public int Columns { get; set; }

    protected override Vector2 Place(Rect rect, List<Rect> children)
    {
        var step = Cell + new Vector2(Spacing);
        int columns = Columns > 0 ? Columns : Math.Max(1, (int)((rect.Width - Padding.Sum.X + Spacing) / step.X));
        for (int i = 0; i < children.Count; i++)
        {
            Resize(children[i], Cell);
            Put(rect, children[i], i % columns * step.X, -(i / columns) * step.Y - Cell.Y);
        }
        int rows = (children.Count + columns - 1) / columns;
        return Vector2.Max(Vector2.Zero, new Vector2(Math.Min(columns, children.Count), rows) * step - new Vector2(Spacing));
    }
}
