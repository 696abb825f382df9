using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>
/// One cell of a surface, such as paint, that joins with the same surface beside it. Each picture lies over a corner where four
/// cells meet. Only one of the four cells draws the picture: drawn twice, it would hide more of what lies below.
/// </summary>
public sealed class JoinedPatch(JoinedSurface surface) : Visual
{
    /// <summary>
    /// For each corner of the cell: the directions of the four cells that meet there, the lower left one first. Direction.None
    /// stands for the cell itself.
    /// </summary>
    static readonly (Vector2 Corner, Direction[] Cells)[] corners =
    [
        (new(1, 1), [Direction.None, Direction.Right, Direction.Up, Direction.UpRight]),
        (new(-1, 1), [Direction.Left, Direction.None, Direction.UpLeft, Direction.Up]),
        (new(1, -1), [Direction.Down, Direction.DownRight, Direction.None, Direction.Right]),
        (new(-1, -1), [Direction.DownLeft, Direction.Down, Direction.Left, Direction.None]),
    ];

    readonly Sprite[] pictures = surface.Pictures();

    /// <summary>
    /// The directions in which the same surface continues. Children are further layers of the surface, and get the same value.
    /// </summary>
    public Direction Joined
    {
        get;
        set
        {
            Picture.Set(ref field, value);
            foreach (var layer in Children) ((JoinedPatch)layer).Joined = value;
        }
    }

    protected override void Draw(Painter painter)
    {
        float half = Global.SlotOffset / 2f;
        foreach (var (corner, cells) in corners)
        {
            int there = 0;
            for (int i = 0; i < cells.Length; i++)
                if ((Joined & cells[i]) == cells[i]) there |= 1 << i;
            int first = 1 << Array.IndexOf(cells, Direction.None);
            if ((there & first - 1) != 0 || pictures[there - 1] is not { Page: { } page, Uv: var uv } picture) continue;
            float margin = (picture.Size.X - Global.SlotOffset) / 2 / picture.Size.X;
            var rim = new Vector2(uv.Right - uv.Left, uv.Bottom - uv.Top) * margin;
            painter.Quad(page, new(uv.Left + rim.X, uv.Top + rim.Y, uv.Right - rim.X, uv.Bottom - rim.Y),
                (corner - Vector2.One) * half, new(Global.SlotOffset), painter.Tint(Color.White));
        }
    }
}
