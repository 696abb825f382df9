using Velmorra.Engine;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>Whoever is about to lose work is asked first.</summary>
public partial class MaptoolManager
{
    const string GoOn = "Go on editing";

    /// <summary>The level as the server has it.</summary>
    string kept = "";

    /// <summary>The window was closed while the server was asked.</summary>
    bool isClosing;

    /// <summary>All that somebody has made, also what a record has no place for. Another number or type alone is no change.</summary>
    string Work
    {
        get
        {
            var record = GetGameJsonData();
            record.id = record.map_type = 0;
            return record.ToJson() + IdleSources;
        }
    }

    /// <summary>Nothing in the list of drops is ticked for them, so the level's text has no place for them.</summary>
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

    /// <summary>Enter at the number that is open brings back what was saved.</summary>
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

    /// <summary>For the window. It stays open while it is asked, and may be closed by the answer.</summary>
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

    /// <summary>Says what went wrong. The work stays as it is.</summary>
    void Report(string what, string why)
    {
        SystemDialog.Ask(what, why, "OK").Forget();
        Cover(false);
    }
}
