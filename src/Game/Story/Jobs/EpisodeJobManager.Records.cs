using Velmorra.Data;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Keeps the player's record of built props, and shows the room as the record describes it.</summary>
public sealed partial class EpisodeJobManager
{
    /// <summary>Reads from the player's record what is built, and shows the room. Completes when the room is visible.</summary>
    public async Task GetEpisodeData(List<UserEpisodeData> data)
    {
        ReadRecords(data);
        UIManagerLobby.Instance.InitProbData();
        await DrawRoom();
    }

    /// <summary>
    /// Picks out the records of the current episode. When the player enters an episode for the first time, its start record is added.
    /// </summary>
    void ReadRecords(List<UserEpisodeData> data)
    {
        int episode = PlayerDataManager.CurrentEpisode;
        listProbInfodData = data.FindAll(record => record.episode_id == episode);
        if (!listProbInfodData.Exists(record => record.prop_id == StartRecord)) ChageProbData(episode, StartRecord, 0);
    }

    async Task DrawRoom()
    {
        int episode = PlayerDataManager.CurrentEpisode;
        var room = await EpisodeResourceLoader.LoadEpisodeAsync(episode);
        // The player may have gone to another episode while the room was loading.
        if (episode == PlayerDataManager.CurrentEpisode) EpisodeRigManager.Instance.Draw(room, episode, listProbInfodData);
    }

    /// <summary>Records that a prop is built, or that it has a new look.</summary>
    public void ChageProbData(int episodNo, int probIndex, int variation)
    {
        var all = PlayerDataManager.GetEpisodeListData();
        var record = all.Find(known => known.episode_id == episodNo && known.prop_id == probIndex);
        if (record == null)
        {
            record = new() { episode_id = episodNo, prop_id = probIndex };
            listProbInfodData.Add(record);
            all.Add(record);
        }
        record.build_state = 1;
        record.variation = variation;
        record.build_gid = PlayerDataManager.Level;
    }

    /// <summary>
    /// Pays for a job. The price, the prop, a reached reward box and the next scene are recorded together. If the program ends, either all
    /// of them are saved or none.
    /// </summary>
    public void Pay(SpecEpisodeJobData job, int variation)
    {
        PlayerDataManager.ConsumeStar(job.star);
        ChageProbData(job.episode_id, job.prob_id, variation);
        if (IsCheckRewardBox()) Dues.Keep(new DueBox { episode = job.episode_id, built = BuiltCount });
        if (IsCheckCompleteEpisode() && !IsRoomAlone) Dues.Keep(new DueBox { episode = job.episode_id, built = DueBox.Episode });
        if (job.job_type == EpisodeJobType.Dialog || !PlayerDataManager.isDialogSkip)
            KeepScene(new() { episode = job.episode_id, prop = job.prob_id, endsEpisode = IsCheckCompleteEpisode() });
        SetLobbyProbSlider();
        UIManagerLobby.Instance.RefreshJobNoti();
        MNEpisode.Refresh(job.episode_id);
    }

    /// <summary>Whether the last build has reached a reward box.</summary>
    bool IsCheckRewardBox() => !IsRoomAlone && listCurrentEpisodeJob.ElementAtOrDefault(BuiltCount - 1)?.reward_group_id is > 0;

    /// <summary>
    /// Repairs a record whose props have other numbers than the table: the props get the numbers of the first jobs, in order. Such a record
    /// lacks the first job's prop, which is always built first. Returns whether a repair was needed.
    /// </summary>
    bool SetResetData()
    {
        if (IsCheckCompleteEpisode() || BuiltCount == 0 || listProbInfodData.Exists(record => record.prop_id == listCurrentEpisodeJob[0].prob_id)) return false;
        var built = listProbInfodData.FindAll(record => record.prop_id != StartRecord);
        for (int i = 0; i < built.Count; i++) built[i].prop_id = listCurrentEpisodeJob[i].prob_id;
        return true;
    }
}
