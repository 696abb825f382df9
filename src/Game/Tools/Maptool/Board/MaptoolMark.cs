using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Something that lies on one cell of the editor's board, in the size of a cell of the game.</summary>
public abstract class MaptoolMark : Rect
{
    /// <summary>The sorting order at which a mark lies above every block.</summary>
    protected const int MarkOrder = 20_000;

    protected MaptoolMark() : base(Global.SlotOffset, Global.SlotOffset) { }

    public Rect RT => this;
}
