namespace Velmorra.Data;

/// <summary>The story's episodes and the props built in their rooms.</summary>
public static partial class PlayerDataManager
{
    /// <summary>The last episode of this version.</summary>
    public static int maxEpisode => SpecDataManager.Instance.GetVersionSpec()?.max_episode ?? 0;

    public static int CurrentEpisode
    {
        get
        {
            if (userData == null) return 1;
            userData.episode_id = Math.Max(1, userData.episode_id);
            return Math.Min(userData.episode_id, Math.Max(1, maxEpisode));
        }
    }

    public static void EpisodeClear(int episode) => Record.episode_id = Math.Max(Record.episode_id, episode + 1);

    /// <summary>Returns the record's own list, not a copy. Changes to it are saved.</summary>
    public static List<UserEpisodeData> GetEpisodeListData() => Record.user_episode_list;

    public static HashSet<int> GetInstalledPropIndexList(int episode) =>
        [.. Record.user_episode_list.Where(prop => prop.episode_id == episode && prop.build_state == 1).Select(prop => prop.prop_id)];
}
