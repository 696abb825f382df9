using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The controls and views, which the scene puts in place.</summary>
public partial class MaptoolManager
{
    public Button buttonSave = null!, buttonPlay = null!, buttonCopy = null!, buttonPaste = null!, buttonClear = null!;

    /// <summary>What the level is besides its board.</summary>
    public Group levelFields = null!;
    public InputControl widthControl = null!, heightControl = null!, levelControl = null!, moveControl = null!, seedControl = null!;
    public DifficultyTypeControl difficultyTypeControl = null!;
    public MapTypeControl mapTypeControl = null!;
    public MaptoolDynamicBalancePanel dynamicBalancePanel = null!;

    /// <summary>How a test play goes: with help for who falls behind, always alike, and by a scripted player.</summary>
    public Toggle dynamicOnOffToggle = null!, seedToggle = null!, aiOnOffToggle = null!;
    public AITesterManager aiTester = null!;
    public Rect testerPanel = null!;

    public MaptoolButtonEscape buttonEscape = null!;
    public MaptoolCursor cursor = null!;

    /// <summary>Over everything while the server is asked.</summary>
    public Rect loading = null!;

    /// <summary>What is there only while a level is edited, and only while it is played.</summary>
    public SceneObject mapToolContainer = null!, inGameContainer = null!, editPanels = null!, playPanels = null!;
}
