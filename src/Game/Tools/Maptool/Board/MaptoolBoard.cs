using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// The editor's board: which cells there are, what stands in them, where new pieces come from, and which cells a lesson lights
/// up. Its rectangle is as large as the grid, and centred in its parent.
/// </summary>
public sealed partial class MaptoolBoard : Component, IUpdate
{
    static readonly (Key Key, Int2 Way)[] shifts = [(Key.W, (0, 1)), (Key.S, (0, -1)), (Key.A, (-1, 0)), (Key.D, (1, 0))];

    /// <summary>The largest side that a cell is drawn with.</summary>
    public float maxSlotSize = 64;

    public ObjectContainer objectContainer = BoardTemplates.Container;

    /// <summary>The size of the area into which the grid is fitted.</summary>
    public Vector2 originSIze { get; private set; }

    public Rect rt => (Rect)Object;

    public int Width { get; set; }
    public int Height { get; set; }

    /// <summary>Whether the keys W, A, S and D move the whole content.</summary>
    public bool IsBoardControllable { get; set; }

    /// <summary>Called with the direction when W, A, S or D is pressed. By default it moves the content by one cell.</summary>
    public Action<Int2> shift;

    public MaptoolBoard() => shift = way => MoveAllObject(way.X, way.Y);

    /// <summary>Shows the size of a board that has no cells yet.</summary>
    readonly Image grid = new("Maptool_Empty") { SortingOrder = -2000, Fill = SpriteFill.Tiled };

    protected override void OnWake()
    {
        originSIze = rt.Size;
        rt.Children.Add(grid);
    }

    public void Update()
    {
        if (!IsBoardControllable) return;
        foreach (var (key, way) in shifts)
            if (Keys.WentDown(key)) shift(way);
    }

    public void ChangeWidth(int width)
    {
        Width = width;
        SetBoardSize();
    }

    public void ChangeHeight(int height)
    {
        Height = height;
        SetBoardSize();
    }

    public void SetBoardSize()
    {
        rt.Size = new Vector2(Width, Height) * GetSlotSize();
        grid.Size = new Vector2(Width, Height) * Global.SlotOffset;
        grid.Scale = new(GetSlotSize() / Global.SlotOffset);
        RefreshAll();
    }

    public float GetSlotSize() => Width == 0 || Height == 0 ? 0 : Math.Min(maxSlotSize, Math.Min(originSIze.X / Width, originSIze.Y / Height));

    public bool IsInside(int x, int y) => x >= 0 && y >= 0 && x < Width && y < Height;

    /// <summary>Whether the board is on top at this place of the screen, so that a press there is meant for it.</summary>
    public bool IsUnder(Vector2 screen) => HitTest.At(screen) == Object.Parent;

    /// <summary>The column and row at a place of the screen, which may lie outside the board. (-1, -1) if the board has no size.</summary>
    public Int2 ScreenToPos(Vector2 screen)
    {
        float size = GetSlotSize();
        if (size <= 0) return (-1, -1);
        var place = (rt.FromScreen(screen) - rt.Corner) / size;
        return ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
    }

    /// <summary>Moves and scales a rectangle so that it covers one cell.</summary>
    public void SetObjTransform(Rect rect, int x, int y)
    {
        float size = GetSlotSize();
        rect.Position = new((new Vector2(size) - rt.Size) / 2 + size * new Vector2(x, y), 0);
        rect.Scale = new Vector2(size) / rect.Size;
    }

    /// <summary>
    /// Puts everything in its place after the board was resized or its content moved. Deletes the cells that are now outside, with all
    /// that is on them.
    /// </summary>
    public void RefreshAll()
    {
        foreach (var (x, y) in slots.Keys.ToArray())
            if (!IsInside(x, y)) DeleteSlot(x, y);
            else SetObjTransform(slots[(x, y)].RT, x, y);
        foreach (var block in blocks.Values.SelectMany(layers => layers.Values).Distinct()) SetObjTransform(block.RT, block.Pos.X, block.Pos.Y);
        foreach (var (pos, point) in dropPoints)
            if (IsInside(pos.X, pos.Y)) SetObjTransform(point.RT, pos.X, pos.Y);
        foreach (var (pos, point) in tutorialPoints)
            if (IsInside(pos.X, pos.Y)) SetObjTransform(point.RT, pos.X, pos.Y);
    }

    /// <summary>
    /// Moves all content by the given number of cells, and deletes what leaves the board. Only the marks of the cells that a lesson
    /// lights up stay in place.
    /// </summary>
    public void MoveAllObject(int dx, int dy)
    {
        var way = new Int2(dx, dy);
        foreach (var block in blocks.Values.SelectMany(layers => layers.Values).Distinct()) block.ChangePos(block.Pos + way);
        slots = Moved(slots);
        dropPoints = Moved(dropPoints);
        blocks = Moved(blocks);
        RefreshAll();

        Dictionary<Int2, T> Moved<T>(Dictionary<Int2, T> map) => map.ToDictionary(entry => entry.Key + way, entry => entry.Value);
    }

    /// <summary>Shows or hides the covers over the pieces, such as slime and curtains. Ropes stay.</summary>
    public void OnValueChangedToggleOverlayView(bool show)
    {
        foreach (var picture in Object.GetAll<SceneObject>(inactiveToo: true))
            if (picture.Name.StartsWith("Overlay_", StringComparison.Ordinal)) picture.Active = show;
    }
}
