using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// A box that is closed at first. The crush that opens it takes nothing out, with however many hits it comes; from then on
/// every single hit takes something.
/// </summary>
public abstract class CoveredBox : ItemBox
{
    readonly int closedLevel;

    /// <summary>The crush that opened the cover; it does nothing more to this box.</summary>
    int openCapCrushID = -1;

    protected CoveredBox(int closedLevel) => level = this.closedLevel = closedLevel;

    public override bool IsIdCrush => false;
    protected override int Items => Math.Min(level, closedLevel - 1);

    protected override int ReadLevel(string parameter) => Math.Min(base.ReadLevel(parameter), closedLevel);

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        openCapCrushID = -1;
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (info.id == openCapCrushID) yield break;
        Feel(info);
        if (level == closedLevel)
        {
            openCapCrushID = info.id;
            level--;
            OpenCap();
            ShowShape();
            OnDamaged(info, 1);
            yield break;
        }
        int before = level;
        ReduceHp(ref info);
        int taken = before - level;
        if (level > 0)
        {
            TakeItem();
        }
        else
        {
            ShowEmptied();
            ShowShape();
            Leave(info);
            LeaveBehind();
        }
        CollectItems(taken);
    }

    /// <summary>How the cover comes off, how one of the things comes out, and how the box goes with the last one.</summary>
    protected abstract void OpenCap();
    protected abstract void TakeItem();
    protected abstract void ShowEmptied();

    /// <summary>The cells are free, and nothing has fallen into them yet.</summary>
    protected virtual void LeaveBehind() { }
}
