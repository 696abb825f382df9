using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// A box with a cover. The crush that opens the cover takes nothing out, even if it hits the box several times. After that, every
/// hit takes something out.
/// </summary>
public abstract class CoveredBox : ItemBox
{
    readonly int closedLevel;

    /// <summary>
    /// The id of the crush that opened the cover. Further hits of that crush do nothing to the box. -1 if no crush has opened it.
    /// </summary>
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
        Vibrate(info);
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

    /// <summary>
    /// Shows how the cover comes off. The next two methods show how an item is taken out, and how the box leaves with its
    /// last item.
    /// </summary>
    protected abstract void OpenCap();
    protected abstract void TakeItem();
    protected abstract void ShowEmptied();

    /// <summary>
    /// Called when the box has left its cells, before anything falls into them. Derived classes can place something there.
    /// </summary>
    protected virtual void LeaveBehind() { }
}
