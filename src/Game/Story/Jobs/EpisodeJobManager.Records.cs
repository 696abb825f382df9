using Velmorra.Data;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>What is built stands in the player's record, and the room is drawn from there.</summary>
public sealed partial class EpisodeJobManager
{
    /// <summary>Done when the room can be seen.</summary>
    public async Task GetEpisodeData(List<UserEpisodeData> data)
    {
        ReadRecords(data);
        UIManagerLobby.Instance.InitProbData();
        await DrawRoom();
    }

    /// <summary>An episode that is entered for the first time gets its start record.</summary>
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
        // Another one may have been entered meanwhile.
        if (episode == PlayerDataManager.CurrentEpisode) EpisodeRigManager.Instance.Draw(room, episode, listProbInfodData);
    }

    /// <summary>Writes a built prop down, or its new look.</summary>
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

    /// <summary>The price, the prop, the box on the way to it and the scene after it are written down together: whenever the program ends, all of it counts or nothing.</summary>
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

    /// <summary>Whether a box stands where the last build has led.</summary>
    bool IsCheckRewardBox() => !IsRoomAlone && listCurrentEpisodeJob.ElementAtOrDefault(BuiltCount - 1)?.reward_group_id is > 0;

    /// <summary>
    /// A record without the first job's prop, which all others wait for, has its props under other numbers than the table: they
    /// take the numbers of the jobs in turn.
    /// </summary>
    bool SetResetData()
    {
        if (IsCheckCompleteEpisode() || BuiltCount == 0 || listProbInfodData.Exists(record => record.prop_id == listCurrentEpisodeJob[0].prob_id)) return false;
        var built = listProbInfodData.FindAll(record => record.prop_id != StartRecord);
        for (int i = 0; i < built.Count; i++) built[i].prop_id = listCurrentEpisodeJob[i].prob_id;
        return true;
    }
}
