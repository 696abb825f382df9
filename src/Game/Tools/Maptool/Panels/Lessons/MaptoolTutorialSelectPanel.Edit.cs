using System.Globalization;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The fields for the selected step of the lesson: the move, the message, and where that stands on the screen.</summary>
public sealed partial class MaptoolTutorialSelectPanel
{
    const int Custom = 3;
    const string Terms = "Tutorial_";

    static readonly string[] anchorNames = ["Top", "Bottom", "Center", "Custom"], anchorTexts = ["1", "0", "0.5"];

    readonly MaptoolTutorialDirectionSelect tutorialDirections;
    readonly Rect editPanel;

    /// <summary>The name of the message. It can't hold "/" and "-", which separate the steps and their parts in a stored level.</summary>
    readonly TextField tutorialText = new(430, MaptoolLook.RowHeight) { Filter = static (_, c) => c is '-' or '/' ? '\0' : c };

    /// <summary>
    /// The height of the message, from 0 (bottom) to 1 (top). Five letters at most: smaller numbers would be stored as "1E-05",
    /// with a minus that separates parts.
    /// </summary>
    readonly TextField tutorialAnchor = new(130, MaptoolLook.RowHeight)
    {
        MaxLength = 5, Filter = static (text, c) => char.IsAsciiDigit(c) || c == '.' && !text.Contains('.') ? c : '\0',
    };
    readonly DropDown tutorialAnchorSelect = new(200, MaptoolLook.RowHeight, anchorNames);
    readonly Label textSentence = new(MaptoolLook.Note with { Wrap = true }) { Width = 660, Height = 190, Vertical = VerticalAlign.Top };

    /// <summary>Whether the user is typing the message. Letters must not move the board then.</summary>
    public bool IsAnyInputFieldFocus => tutorialText.IsFocused;

    public void OnSelect(MaptoolTutorialSelect? e)
    {
        currentTutorial = e;
        if (e == null) return;
        var step = e.TutorialInfo;
        editPanel.Active = true;
        tutorialDirections.SetState(step.type);
        tutorialText.Text = step.text ?? "";
        tutorialAnchor.Text = step.yAnchor.ToString(CultureInfo.InvariantCulture);
        e.ToggleOn(true);
        if (IsRunning) board.InitTutorial(step.touchableSlots, step.startSlot);
        InitAnchorType();
    }

    public void OnDirectionSelect(TutorialInfo.MoveType type)
    {
        if (currentTutorial is not { } current) return;
        current.TutorialInfo.type = type;
        current.UpdateText();
    }

    public void OnTextEndEdit(string str)
    {
        if (currentTutorial is not { } current) return;
        current.TutorialInfo.text = str;
        current.UpdateText();
    }

    /// <summary>Stores in the selected step which cells are lit, after the mouse has changed them.</summary>
    public void OnSlotChanged()
    {
        if (currentTutorial is not { TutorialInfo: var step } current) return;
        step.touchableSlots = board.GetTutorialHighlightSlots();
        step.startSlot = board.GetTutorialStartSlot();
        step.text = tutorialText.Text;
        current.UpdateText();
    }

    /// <summary>
    /// Puts the height of the chosen place, such as “Top”, into the field. The user can type a height only if “Custom” is
    /// chosen.
    /// </summary>
    public void OnPositionTypeSelect(int value)
    {
        Lock(value != Custom);
        if (value != Custom) tutorialAnchor.Text = anchorTexts[value];
    }

    /// <summary>Stores the typed height of the message in the selected step, or 0 if the text is no number.</summary>
    public void OnPositionValueChanged(string value)
    {
        if (currentTutorial != null) currentTutorial.TutorialInfo.yAnchor = float.TryParse(value, CultureInfo.InvariantCulture, out float anchor) ? anchor : 0;
    }

    public void InitAnchorType()
    {
        int known = Array.IndexOf(anchorTexts, tutorialAnchor.Text);
        tutorialAnchorSelect.Selected = known < 0 ? Custom : known;
    }

    void Lock(bool isLocked)
    {
        var group = tutorialAnchor.Get<Group>()!;
        group.TakesTouches = !isLocked;
        group.Alpha = isLocked ? 0.5f : 1;
    }

    /// <summary>Shows the text of the game that has this name. If there is none, it shows the names that contain what was typed.</summary>
    void ShowSentence(string name)
    {
        var names = Texts.TermsWith(Terms).Select(term => term[Terms.Length..])
            .Where(known => known.Contains(name, StringComparison.OrdinalIgnoreCase)).ToList();
        textSentence.Text =
            name == "" ? $"Nothing is said. Texts by name: {string.Join(", ", names)}" :
            Texts.Has(Terms + name) ? $"“{Texts.Get(Terms + name)}”" :
            names.Count > 0 ? $"By name: {string.Join(", ", names)}" :
            $"The game has no text {Terms}{name} yet.";
    }

    Rect EditPanel()
    {
        tutorialAnchor.Components.Add(new Group());
        tutorialText.Changed = text =>
        {
            ShowSentence(text);
            OnTextEndEdit(text);
        };
        tutorialAnchor.Changed = OnPositionValueChanged;
        tutorialAnchorSelect.Changed = OnPositionTypeSelect;
        Lock(true);
        ShowSentence("");
        return new(Width, 0)
        {
            Active = false,
            Components = { new VerticalLayout { Spacing = 14, Across = 0, FitsHeight = true } },
            Children =
            {
                tutorialDirections,
                MaptoolLook.Row("Text at", 130, tutorialAnchorSelect, tutorialAnchor),
                MaptoolLook.Row("Message", 130, tutorialText),
                textSentence,
            },
        };
    }
}
