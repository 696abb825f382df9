using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The cells that the current lesson lights up.</summary>
public sealed partial class MaptoolBoard
{
    Dictionary<Int2, MaptoolTutorialPoint> tutorialPoints = [];

    /// <summary>
    /// Raised when a cell is lit for the lesson or put out, or becomes the start of the lesson's move. Not raised when a whole lesson is
    /// shown or cleared.
    /// </summary>
    public event Action? onTutorialSlotChange;

    /// <summary>The lit cell that a click last made the start of the lesson's move.</summary>
    public MaptoolTutorialPoint? SelectedTutorialPoint { get; set; }

    /// <summary>
    /// Lights a cell; one that is lit already becomes the start of the lesson's move. The mouse calls this in each frame of a
    /// click, so a click on a dark cell does both.
    /// </summary>
    public MaptoolTutorialPoint? CreateTutorial(int x, int y)
    {
        if (!IsInside(x, y) || !HasSlot(x, y)) return null;
        if (!tutorialPoints.TryGetValue((x, y), out var lit)) tutorialPoints.Add((x, y), lit = Lay(new MaptoolTutorialPoint(), x, y));
        else if (lit == SelectedTutorialPoint) return null;
        else PickStart(lit, x, y);
        onTutorialSlotChange.Raise(this);
        return lit;
    }

    public void DeleteTutorial(int x, int y)
    {
        if (!tutorialPoints.Remove((x, y), out var lit)) return;
        if (lit == SelectedTutorialPoint) SelectedTutorialPoint = null;
        lit.Destroy();
        onTutorialSlotChange.Raise(this);
    }

    public void ClearTutorial()
    {
        foreach (var lit in tutorialPoints.Values) lit.Destroy();
        tutorialPoints.Clear();
        SelectedTutorialPoint = null;
    }

    /// <summary>Lights up the cells of a lesson, without raising <see cref="onTutorialSlotChange"/>.</summary>
    public void InitTutorial(IEnumerable<Int2> poses, Int2 startPos)
    {
        ClearTutorial();
        foreach (var (x, y) in poses)
        {
            if (!IsInside(x, y) || !HasSlot(x, y)) continue;
            if (!tutorialPoints.TryGetValue((x, y), out var lit)) tutorialPoints.Add((x, y), Lay(new MaptoolTutorialPoint(), x, y));
            else if (lit != SelectedTutorialPoint) PickStart(lit, x, y);
        }
        SetTutorialStartPoint(startPos.X, startPos.Y);
    }

    public void SetTutorialStartPoint(int x, int y)
    {
        foreach (var (pos, lit) in tutorialPoints) lit.SetState(pos == (x, y));
    }

    void PickStart(MaptoolTutorialPoint lit, int x, int y)
    {
        SelectedTutorialPoint = lit;
        SetTutorialStartPoint(x, y);
    }

    public List<Int2> GetTutorialHighlightSlots() => [.. tutorialPoints.Keys];

    public Int2 GetTutorialStartSlot() => tutorialPoints.FirstOrDefault(entry => entry.Value.isStartPoint).Key;
}
