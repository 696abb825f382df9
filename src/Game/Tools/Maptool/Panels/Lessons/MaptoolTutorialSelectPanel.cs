using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The panel for the moves that the level teaches. While it is visible, the board shows the cells of the selected one.</summary>
public sealed partial class MaptoolTutorialSelectPanel : Rect
{
    readonly MaptoolBoard board;
    readonly Rect tutorialParent;
    readonly ToggleGroup selectGroup = new();

    /// <summary>The rows of the list, in the order in which the moves are taught.</summary>
    readonly List<MaptoolTutorialSelect> tutorials = [];

    public MaptoolTutorialSelectPanel(MaptoolBoard board, float width) : base(width, 0)
    {
        this.board = board;
        tutorialDirections = new(width) { onValueChanged = OnDirectionSelect };
        Components.Add(new VerticalLayout { Spacing = 12, Across = 0, FitsHeight = true });
        Components.Add(new Marks(this));
        Children.Add(MaptoolLook.List(width, 340, new VerticalLayout { Spacing = 4, FitsHeight = true }, out tutorialParent));
        Children.Add(new Button(Look.Green, 180, 56, "Add") { Clicked = OnAdd });
        Children.Add(editPanel = EditPanel());
        board.onTutorialSlotChange += OnSlotChanged;
    }

    public MaptoolTutorialSelect? currentTutorial { get; private set; }

    /// <summary>
    /// The lesson as a level stores it, like "3,4:3,5-3,4-U-Match-0.8/…": for each move the lit cells, the start, the
    /// direction, the message and its height.
    /// </summary>
    public string GetValue() => string.Join('/', tutorials.Select(row => row.TutorialInfo));

    public void InitLists(List<TutorialInfo> infos)
    {
        board.ClearTutorial();
        currentTutorial = null;
        foreach (var row in tutorials) TakeOut(row);
        tutorials.Clear();
        foreach (var info in infos) Append(info);
        if (tutorials.Count > 0) OnSelect(tutorials[0]);
        else editPanel.Active = false;
    }

    public void OnAdd() => OnSelect(Append(new()));

    public void OnRemove(MaptoolTutorialSelect e)
    {
        if (e == currentTutorial)
        {
            currentTutorial = null;
            editPanel.Active = false;
            board.ClearTutorial();
        }
        TakeOut(e);
        tutorials.Remove(e);
    }

    MaptoolTutorialSelect Append(TutorialInfo info)
    {
        var row = new MaptoolTutorialSelect(info, selectGroup, OnSelect, OnRemove);
        tutorialParent.Children.Add(row);
        tutorials.Add(row);
        return row;
    }

    static void TakeOut(MaptoolTutorialSelect row)
    {
        row.Leave();
        MaptoolLook.Remove(row);
    }

    /// <summary>Shows the lit cells on the board only while the panel is visible.</summary>
    sealed class Marks(MaptoolTutorialSelectPanel panel) : Component
    {
        protected override void OnEnable()
        {
            if (panel.currentTutorial is { } current) panel.OnSelect(current);
        }

        protected override void OnDisable() => panel.board.ClearTutorial();
    }
}
