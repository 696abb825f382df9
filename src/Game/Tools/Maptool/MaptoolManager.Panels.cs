using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The editor's controls and views. The scene builds them and sets these fields.</summary>
public partial class MaptoolManager
{
    public Button buttonSave = null!, buttonPlay = null!, buttonCopy = null!, buttonPaste = null!, buttonClear = null!;

    /// <summary>Holds the fields for a level's number, type, moves, difficulty and size, to disable them during a test play.</summary>
    public Group levelFields = null!;
    public InputControl widthControl = null!, heightControl = null!, levelControl = null!, moveControl = null!, seedControl = null!;
    public DifficultyTypeControl difficultyTypeControl = null!;
    public MapTypeControl mapTypeControl = null!;
    public MaptoolDynamicBalancePanel dynamicBalancePanel = null!;

    /// <summary>Options of a test play: help for players who fall behind, always the same random choices, and a scripted player.</summary>
    public Toggle dynamicOnOffToggle = null!, seedToggle = null!, aiOnOffToggle = null!;
    public AITesterManager aiTester = null!;
    public Rect testerPanel = null!;

    public MaptoolButtonEscape buttonEscape = null!;
    public MaptoolCursor cursor = null!;

    /// <summary>Covers the whole editor during a request to the server.</summary>
    public Rect loading = null!;

    /// <summary>Shown only while a level is edited (mapToolContainer, editPanels), or only while it is played (the others).</summary>
    public SceneObject mapToolContainer = null!, inGameContainer = null!, editPanels = null!, playPanels = null!;
}
