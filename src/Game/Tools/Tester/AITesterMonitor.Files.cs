using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;

namespace Module_3Match;

/// <summary>Writes the results to files in the player's folder. If one can't be written, the run goes on.</summary>
public sealed partial class AITesterMonitor
{
    /// <summary>The path of the table of results. It is named after the time of its first row, and empty before that.</summary>
    string CSVTempPath = "";

    /// <summary>Rows of the table that are still to be written.</summary>
    readonly List<string> rows = [];

    /// <summary>A name for a new file, made of the current year, day, month and time.</summary>
    static string FileName => $"{DateTime.Now:yyddMM_HHmmss}";

    /// <summary>Whether files are written. Off if many games are played side by side, and the caller collects the results.</summary>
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
