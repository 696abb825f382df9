using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The board's drop points: the cells into which new pieces fall.</summary>
public sealed partial class MaptoolBoard
{
    Dictionary<Int2, MaptoolDropPoint> dropPoints = [];

    /// <summary>Raised when a drop point is selected, or with null when none is selected any more.</summary>
    public event Action<MaptoolDropPoint?>? onDropSelectChange;

    public MaptoolDropPoint? SelectedDropPoint { get; set; }

    public void SetDropEvent(Action<MaptoolDropPoint?> handler) => onDropSelectChange += handler;

    /// <summary>Selects the drop point of a cell, and makes it if there is none. Returns it only if it is new.</summary>
    public MaptoolDropPoint? CreateDrop(int x, int y)
    {
        if (!IsInside(x, y) || !HasSlot(x, y)) return null;
        MaptoolDropPoint? made = null;
        if (!dropPoints.ContainsKey((x, y))) dropPoints.Add((x, y), made = Lay(new MaptoolDropPoint(), x, y));
        SelectDrop(x, y);
        return made;
    }

    public void SelectDrop(int x, int y)
    {
        if (!dropPoints.TryGetValue((x, y), out var point) || point == SelectedDropPoint) return;
        SelectedDropPoint = point;
        onDropSelectChange.Raise(this, point);
        foreach (var one in dropPoints.Values) one.SetSelect(one == point);
    }

    public void DeleteDrop(int x, int y)
    {
        if (!dropPoints.TryGetValue((x, y), out var point)) return;
        if (point == SelectedDropPoint)
        {
            SelectedDropPoint = null;
            onDropSelectChange.Raise(this, null);
        }
        dropPoints.Remove((x, y));
        point.Destroy();
    }

    // Nothing in the game calls this yet.
    public void ClearDrop()
    {
        foreach (var (x, y) in dropPoints.Keys.ToArray()) DeleteDrop(x, y);
    }
}
