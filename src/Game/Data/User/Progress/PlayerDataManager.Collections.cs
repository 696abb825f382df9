using System.Globalization;

namespace Velmorra.Data;

/// <summary>The weekly block collection and the weekly cookie event.</summary>
public static partial class PlayerDataManager
{
    const int CookieMission = 3;

    public static List<UserCollectMissionData> GetCollectData() => Record.user_collect_list;

    public static void UpdateCollectData(int eventId, int groupId, int mission, int value, int status, int clear_level, int episode_id, bool isEnd)
    {
        if (Record.user_collect_list.Count == 0) Record.user_collect_list.Add(new());
        var progress = Record.user_collect_list[0];
        progress.collection_event_id = eventId;
        progress.collection_group_id = groupId;
        progress.collection_mission_id = mission;
        progress.mission_value = value;
        progress.status = status;
        progress.clear_gid = clear_level;
        progress.clear_episode_id = episode_id;
        progress.updated_at = SpecNeeds.Calendar.PacificNow.ToString("yyyy.MM.dd HH:mm:ss", CultureInfo.InvariantCulture);
    }

    /// <summary>The record to show: one with a reward to claim, maybe last week's, else that of the running event.</summary>
    public static UserPobbleCookieData? GetCurrentPobbleCookieData()
    {
        var running = GetRunningPobbleCookieData();
        return Record.user_pobbles_collect_list.Find(cookie => cookie.GetRewardCount() > 0) ?? running;
    }

    /// <summary>The record that takes cookies, made on first use; none while no event runs.</summary>
    public static UserPobbleCookieData? GetRunningPobbleCookieData()
    {
        var cookies = Record.user_pobbles_collect_list;
        cookies.RemoveAll(cookie => cookie.IsExpired());
        if (SpecDataManager.Instance.GetCurrentRunningPobbleCookieEventSpec() is not { } running) return null;
        var current = cookies.Find(cookie => cookie.WasMadeIn(running));
        if (current == null)
            cookies.Add(current = new(running.id, running.collection_group_id, CookieMission, 0, 0, Level, CurrentEpisode));
        return current;
    }

    public static void UpdatePobbleCookieData(int count, UserPobbleCookieData data)
    {
        data.mission_value = count;
        data.clear_episode_id = CurrentEpisode;
        data.clear_gid = Level;
    }

    public static List<UserPobbleCookieData> GetAllPobbleCookieData() => Record.user_pobbles_collect_list;

    public static void ClearPobbleCookieData() => Record.user_pobbles_collect_list.Clear();
}
