using Velmorra.Engine;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>Whoever is about to lose work is asked first.</summary>
public partial class MaptoolManager
{
    /// <summary>The level as the server has it.</summary>
    string kept = "";

    bool IsUnsaved => Content(GetGameJsonData()) != kept;

    void Keep(GameJsonData record) => kept = Content(record);

    /// <summary>Another number or type alone is no change.</summary>
    static string Content(GameJsonData record)
    {
        var (id, type) = (record.id, record.map_type);
        record.id = record.map_type = 0;
        string content = record.ToJson();
        (record.id, record.map_type) = (id, type);
        return content;
    }

    void OnLevelChosen(int id)
    {
        if (aiTester.IsGoingOn) LoadMap(id);
        else if (id != openLevel) AskFirst(() => LoadMap(id), () => levelControl.SetText(openLevel));
    }

    void OnMapTypeChosen(int type)
    {
        if (type != openType) AskFirst(LoadAllData, () => mapTypeControl.SetValue(openType));
    }

    internal void OnClearClicked() => AskFirst(ClearAll, () => { });

    void OnPasteClicked() => AskFirst(PasteMap, () => { });

    /// <summary>For the window. It stays open while it is asked, and may be closed by the answer.</summary>
    bool MayClose()
    {
        if (!IsUnsaved) return true;
        if (!SystemDialog.IsUp) MainThread.Post(() => AskFirst(Close, () => { }));
        return false;

        static void Close()
        {
            AppSignals.MayClose = null;
            AppSignals.CloseWindow();
        }
    }

    void AskFirst(Action leave, Action stay)
    {
        if (IsUnsaved) Ask(leave, stay).Forget();
        else leave();
    }

    static async Task Ask(Action leave, Action stay)
    {
        int answer = await SystemDialog.Ask("The level has changes", "They are not saved, and would be lost.", "Drop the changes", "Go on editing");
        (answer == 0 ? leave : stay)();
    }

    /// <summary>Says what went wrong. The work stays as it is.</summary>
    void Report(string what, string why)
    {
        Cover(false);
        SystemDialog.Ask(what, why, "OK").Forget();
    }
}
