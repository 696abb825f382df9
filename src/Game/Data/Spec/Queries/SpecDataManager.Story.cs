/*
 * Answers story queries by scanning the loaded tables anew on each call. Dialogs, room
 * interactions and the photo album share one row type, so their queries use the same helpers. A
 * scene is walked from its opening lines to the answers of a question, then from the chosen answer
 * to the lines after it. When a table is missing, list queries give an empty list and single-row
 * queries null.
 */
namespace Velmorra.Data;

/// <summary>Episodes, their jobs and their dialogs.</summary>
public partial class SpecDataManager
{
    /// <summary>
    /// Read on each call, so both job queries follow the test setting. There is no fallback from
    /// one table to the other.
    /// </summary>
    List<SpecEpisodeJobData>? Jobs => SpecNeeds.Tests.BuildsWithDialogs ? specData.job_build : specData.job;

    /// <summary>
    /// Hands out the table's own list, not a filtered copy: changing it changes what later queries
    /// find.
    /// </summary>
    public List<SpecEpisodeData> GetEpisodeSpec() => specData.episode ?? [];

    public SpecEpisodeData? GetEpisodeSpec(int episode) => specData.episode?.Find(row => row.id == episode);

    /// <summary>The episodes of a chapter.</summary>
    public List<SpecEpisodeData> GetEpisodeListSpec(int chapter) => specData.episode?.FindAll(row => row.chapter == chapter) ?? [];

    public List<SpecEpisodeJobData> GetEpisodeJobSpecList(int episode) => Jobs?.FindAll(row => row.episode_id == episode) ?? [];

    public SpecEpisodeJobData? GetEpisodeJobSpec(int episode, int idx) =>
        Jobs?.Find(row => row.episode_id == episode && row.prob_id == idx);

    public SpecItem? GetItemData(ItemType item) => specData.item?.Find(row => row.id == (int)item);

    public List<SpecDialogData> GetDialogSpecList(int episode, int step) =>
        specData.dialog?.FindAll(row => row.group_id == episode && row.step == step && IsOpening(row)) ?? [];

    public List<SpecDialogData> GetDialogSelectSpecList(int episode, int rno) => Answers(specData.dialog, episode, rno);

    /// <summary>All lines of a scene: also the answers to its questions, and what follows them.</summary>
    public List<SpecDialogData> GetDialogSelectSpecListAll(int episode, int step) =>
        specData.dialog?.FindAll(row => row.group_id == episode && row.step == step) ?? [];

    public SpecDialogData? GetDialogSpec(int episode, int step) =>
        specData.dialog?.Find(row => row.group_id == episode && row.prob_id == step);

    public SpecDialogData? GetDialogPreSpec(int episode, int step) =>
        specData.dialog?.Find(row => row.group_id == episode && row.pre_prob_id == step);

    /// <summary>
    /// Both conditions must hold: a row with prob_id 3 and pre_prob_id 0 is found by
    /// GetDialogSpec(episode, 3), but not here.
    /// </summary>
    public SpecDialogData? GetDialogNextSpec(int episode, int step) =>
        specData.dialog?.Find(row => row.group_id == episode && row.prob_id == step && row.pre_prob_id == SpecDialogData.AfterBuild);

    public List<SpecDialogData> GetDialogSelectSpec(int idx) => LinesAfter(specData.dialog, idx);

    public List<SpecDialogData> GetInterationSpecList(int episode, int step) =>
        specData.interaction?.FindAll(row => row.group_id == episode && row.step == step && IsOpening(row)) ?? [];

    public List<SpecDialogData> GetInterationSelectSpecList(int episode, int rno) => Answers(specData.interaction, episode, rno);

    public List<SpecDialogData> GetInterationSelectSpec(int idx) => LinesAfter(specData.interaction, idx);

    /// <summary>The lines with which a scene of the photo album begins. They are the same in every episode.</summary>
    public List<SpecDialogData> GetBtsSpecList(int episode, int step) => specData.bts?.FindAll(row => row.step == step && IsOpening(row)) ?? [];

    /// <summary>
    /// Unlike the opening lines of the album, answers must also match the episode.
    /// </summary>
    public List<SpecDialogData> GetBtsSelectSpecList(int episode, int rno) => Answers(specData.bts, episode, rno);

    public List<SpecDialogData> GetBtsSelectSpec(int idx) => LinesAfter(specData.bts, idx);

    /// <summary>
    /// A line with no parent opens a scene. A choice with q_parent_id 12 stays out until the
    /// answers to question 12 are asked for.
    /// </summary>
    static bool IsOpening(SpecDialogData row) => row is { q_parent_id: 0, a_parent_id: 0 };

    static List<SpecDialogData> Answers(List<SpecDialogData>? table, int episode, int question) =>
        table?.FindAll(row => row.group_id == episode && row.q_parent_id == question) ?? [];

    /// <summary>
    /// No episode is checked, so lines of different episodes would mix if they shared an answer
    /// number.
    /// </summary>
    static List<SpecDialogData> LinesAfter(List<SpecDialogData>? table, int answer) =>
        table?.FindAll(row => row.a_parent_id == answer) ?? [];
}
