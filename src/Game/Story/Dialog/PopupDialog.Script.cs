using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Story;

/// <summary>Which lines belong to a scene, and what they say.</summary>
public sealed partial class PopupDialog
{
    /// <summary>
    /// The number of an episode's ending in the story's table. The scene that opens a room has -1 there, all others have the number of a
    /// prop.
    /// </summary>
    public const int EpisodeEnd = 100;

    List<SpecDialogData> ReadScene(int idx, int endIdx, bool isTest)
    {
        var rows = table.Lines(episode, idx);
        if (!isTest) rows.RemoveAll(row => row.pre_prob_id == SpecDialogData.AfterBuild == isPreDialog);
        listPhoneCloseDesc = rows.FindAll(row => row.close_phone_desc != 0 && CanRead(row));
        rows.RemoveAll(row => row.close_phone_desc != 0);
        if (endIdx == EpisodeEnd && !EpisodeJobManager.IsRoomAlone && SpecDataManager.Instance.GetDialogSpec(episode, EpisodeEnd) is { } ending)
            rows.AddRange(SceneTable.Story.Lines(episode, ending.step));
        return [.. rows.TakeWhile(CanRead)];
    }

    /// <summary>Whether a line of the table is valid. The scene ends before the first invalid line.</summary>
    static bool CanRead(SpecDialogData row)
    {
        bool isGood = Enum.TryParse<DialogCharPos>(row.pos, out _)
            && Enum.TryParse<SpeechType>(row.sb_type, out _) && Enum.TryParse<DialogType>(row.dialog_type, out _);
        if (!isGood) Log.Error($"Line {row.id} of the story can't be read");
        return isGood;
    }

    string TextOf(SpecDialogData row) => row.key == 0 ? row.text ?? "" : table.Text(row.key);
}
