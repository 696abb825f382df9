using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>
/// The level editor. The level being edited exists only as what board, panels and fields show; a record is made from it
/// whenever one is needed.
/// </summary>
public partial class MaptoolManager : Component, IStart, IUpdate
{
    public readonly ObjectContainer objectContainer = BoardTemplates.Container;
    public required MaptoolBoard board;

    public void Start()
    {
        SetActiveInGame(false);
        Cover(true);
        levelControl.onEndEdit += OnLevelChosen;
        levelControl.input.Entered += OnLevelEntered;
        mapTypeControl.onValueChanged += OnMapTypeChosen;
        widthControl.onEndEdit += OnWidthChosen;
        heightControl.onEndEdit += OnHeightChosen;
        board.shift = OnShift;
        moveControl.onEndEdit += OnMoveInfoChanged;
        popupPanel.Hide();
        board.ChangeWidth(widthControl.GetValue());
        board.ChangeHeight(heightControl.GetValue());
        buttonSave.Clicked += OnSaveClicked;
        buttonPlay.Clicked += OnPlayClicked;
        buttonCopy.Clicked += CopyMap;
        buttonPaste.Clicked += OnPasteClicked;
        InitPanels();
        foreach (var (mode, toggle) in modeControlToggles)
        {
            toggle.Changed += isOn => { if (isOn) SetControlMode(mode); };
            toggle.Changed.Raise(toggle, toggle.IsSelected);
        }
        kept = Work;
        AppSignals.MayClose = MayClose;
        LoadAllData();
    }

    public void Update()
    {
        if (Keys.WentDown(Key.Escape)) SystemDialog.GoBack();
        EditBoard();
    }

    public void OnMoveInfoChanged(int moves) { }

    /// <summary>Removes the cells with all that is on them, the list of drops, the goals and the lesson.</summary>
    public void ClearAll()
    {
        tutorialPanel.InitLists([]);
        board.ClearSlot();
        blockGeneratorPanel.ClearAll();
        blockMissionPanel.ClearAll();
    }
}
