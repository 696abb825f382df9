using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Marks a cell that a lesson lights up. The lesson's move begins in one of these cells.</summary>
public sealed class MaptoolTutorialPoint : MaptoolMark
{
    readonly Image startPointText = new("Maptool_Start") { SortingOrder = MarkOrder + 3, Active = false };

    public MaptoolTutorialPoint()
    {
        Children.Add(new Image("Maptool_Lit") { SortingOrder = MarkOrder + 2 });
        Children.Add(startPointText);
    }

    public bool isStartPoint { get; private set; }

    public void SetState(bool isStartPoint)
    {
        this.isStartPoint = isStartPoint;
        startPointText.Active = isStartPoint;
    }
}
