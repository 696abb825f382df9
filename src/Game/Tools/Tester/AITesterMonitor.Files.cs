using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;

namespace Module_3Match;

/// <summary>The files, which lie in the player's folder. What can't be written stops no run.</summary>
public sealed partial class AITesterMonitor
{
    /// <summary>Of the whole table: it keeps the name of its first row.</summary>
    string CSVTempPath = "";

    /// <summary>Rows that still wait to be written.</summary>
    readonly List<string> rows = [];

    /// <summary>The moment: year, day, month, and the time.</summary>
    static string FileName => $"{DateTime.Now:yyddMM_HHmmss}";

    /// <summary>Off where many play side by side, and somebody else collects the rows.</summary>
    public bool writesFiles = true;

    void CreateCSV(Data record)
    {
        if (!writesFiles) return;
        if (CSVTempPath == "")
        {
            CSVTempPath = Path.Combine(AppFolders.Writable, FileName + ".csv");
            rows.Add(Data.Titles);
        }
        rows.Add(record.Row());
        if (Try(() => File.AppendAllLines(CSVTempPath, rows))) rows.Clear();
    }

    void WriteTxt()
    {
        string path = Path.Combine(AppFolders.Writable, FileName + ".txt");
        if (writesFiles && log.Length > 0 && Try(() => File.WriteAllText(path, log.AppendLine().ToString()))) Log.Info($"Log file created at {path}");
    }

    static string GetScreenshotPath(string param) => Path.Combine(AppFolders.Writable, (param == "" ? "" : param + "_") + FileName + ".png");

    void TakePicture(string param) => SavePicture(param).Forget();

    async Task SavePicture(string param)
    {
        if (!writesFiles) return;
        string path = GetScreenshotPath(param);
        try { await Screenshot.Save(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"{path}: {error.Message}"); }
    }

    static bool Try(Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The tester's results wait to be written: {error.Message}");
            return false;
        }
    }
}
