using Velmorra.Engine;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>Asks before unsaved work is lost.</summary>
public partial class MaptoolManager
{
    const string GoOn = "Go on editing";

    /// <summary>The content of the open level when it was last loaded or saved: see <see cref="Work"/>.</summary>
    string kept = "";

    /// <summary>
    /// Whether the user wanted to close the window during a request to the server, such as a save. The window then closes after the
    /// reply, unless there are still unsaved changes.
    /// </summary>
    bool isClosing;

    /// <summary>
    /// The content of the open level as text, including what can't be saved. Leaves out the level's number and type: if only
    /// they have changed, there is no work to lose.
    /// </summary>
    string Work
    {
        get
        {
            var record = GetGameJsonData();
            record.id = record.map_type = 0;
            return record.ToJson() + IdleSources;
        }
    }

    /// <summary>Lists the drop points that drop nothing, because no piece is ticked for them. They can't be saved.</summary>
    string IdleSources => string.Join("; ", board.GetIdleDrops(blockGeneratorPanel.GetTotalList())
        .OrderBy(place => place.X).GroupBy(place => place.Y)
        .Select(row => $"row {row.Key + 1} from below, column {string.Join(", ", row.Select(place => place.X + 1))}"));

    bool IsUnsaved => Work != kept;

    void OnSaveClicked()
    {
        if (IdleSources is not { Length: > 0 } idle) SaveMap();
        else Ask("Some sources drop nothing", $"They can't be saved, and will be lost: {idle}.", "Save without them", SaveMap).Forget();
    }

    void OnLevelChosen(int id)
    {
        if (aiTester.IsGoingOn) LoadMap(id);
        else if (inGameContainer.Active) levelControl.SetText(openLevel);
        else if (id != openLevel) AskFirst(() => LoadMap(id), () => levelControl.SetText(openLevel));
    }

    /// <summary>
    /// Offers to drop the unsaved changes and load the level again, when the user presses Enter in the number's field without changing
    /// the number.
    /// </summary>
    void OnLevelEntered()
    {
        if (IsUnsaved && levelControl.GetValue() == openLevel) AskFirst(() => LoadMap(openLevel));
    }

    void OnMapTypeChosen(int type)
    {
        if (type != openType) AskFirst(LoadAllData, () => mapTypeControl.SetValue(openType));
    }

    internal void OnClearClicked() => AskFirst(ClearAll);

    void OnPasteClicked() => AskFirst(PasteMap);

    /// <summary>
    /// Called when the window is about to close. With unsaved changes it stays open and asks, or first waits for the server's reply. The
    /// answer may close it.
    /// </summary>
    bool MayClose()
    {
        if (!IsUnsaved) return true;
        if (loading.Active && !isClosing) isClosing = true;
        else if (!SystemDialog.IsUp) MainThread.Post(() => AskFirst(Close));
        return false;

        static void Close()
        {
            AppSignals.MayClose = null;
            AppSignals.CloseWindow();
        }
    }

    void AskFirst(Action leave, Action? stay = null)
    {
        string idle = IdleSources is { Length: > 0 } places ? $" Sources that drop nothing can't be saved: {places}." : "";
        if (IsUnsaved) Ask("The level has changes", $"They are not saved, and would be lost.{idle}", "Drop the changes", leave, stay).Forget();
        else leave();
    }

    static async Task Ask(string title, string why, string yes, Action act, Action? stay = null) =>
        (await SystemDialog.Ask(title, why, yes, GoOn) == 0 ? act : stay)?.Invoke();

    /// <summary>Shows a message, and lets the user go on editing.</summary>
    void Report(string what, string why)
    {
        SystemDialog.Ask(what, why, "OK").Forget();
        Cover(false);
    }
}
