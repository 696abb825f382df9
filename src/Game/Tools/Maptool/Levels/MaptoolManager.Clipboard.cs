using System.Globalization;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Copies levels to the clipboard as text, and pastes them from there.</summary>
public partial class MaptoolManager
{
    public void CopyMap()
    {
        Copy(GetGameJsonData().ToJson());
        cursor.Say("The level is in the clipboard.");
    }

    /// <summary>Puts the content of the clipboard into the level that is open; its number stays.</summary>
    public void PasteMap()
    {
        try { TryFill(GameJsonData.FromJson(Clipboard.Text), "The clipboard holds no level that can be read"); }
        catch (LevelFormatException error) { Report("The clipboard holds no level", error.Message); }
    }

    /// <summary>Copies how many blockers of each kind are on the board or may fall onto it, as "O1;2\5,O9;1\3".</summary>
    public void CopyBoardBlockInfo()
    {
        var sums = new OrderedDictionary<BlockKey, int>();
        foreach (var (key, count) in blockGeneratorPanel.GetGlobalGenerateBlocks().Concat(board.GetAllPresetBlocks()).Concat(board.GetAllBlocks()))
            // A drop without a limit (-1) adds nothing.
            sums[key] = sums.GetValueOrDefault(key) + Math.Max(0, count);
        Copy(string.Join(',', sums.Select(sum => string.Create(CultureInfo.InvariantCulture, $"{sum.Key.id};{sum.Key.parameter}\\{sum.Value}"))));
        cursor.Say(sums.Count == 0 ? "There are no blockers to count." : "The clipboard says how many there are of each blocker.");
    }

    static void Copy(string text)
    {
        Log.Info(text);
        Clipboard.Text = text;
    }
}
