using System.Globalization;

namespace Velmorra.Data;

/// <summary>The weekly block collection and the weekly cookie event.</summary>
public static partial class PlayerDataManager
{
    const int CookieMission = 3, LeftCollections = 3;

    public static List<UserCollectMissionData> GetCollectData() => Record.user_collect_list;

    /// <param name="isEnd">Whether the last collection is over, and a new one begins.</param>
    public static void UpdateCollectData(int eventId, int groupId, int mission, int value, int status, int clear_level, int episode_id, bool isEnd)
    {
        if (isEnd || Record.user_collect_list.Count == 0) ChangeCollection(new());
        var progress = Record.user_collect_list[0];
        progress.collection_event_id = eventId;
        progress.collection_group_id = groupId;
        progress.collection_mission_id = mission;
        progress.mission_value = value;
        progress.status = status;
        progress.clear_gid = clear_level;
        progress.clear_episode_id = episode_id;
        // A collection dated in the future keeps its date: the clock may be behind.
        if (progress.seen == 0) progress.updated_at = SpecNeeds.Calendar.PacificNow.ToString("yyyy.MM.dd HH:mm:ss", CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Returns to an earlier collection if that is the present one, as happens after a wrong clock is set right. False if there
    /// is no such collection.
    /// </summary>
    public static bool ReturnToCollection(Predicate<UserCollectMissionData> isPresent)
    {
        if (Record.user_left_collect_list?.Find(isPresent) is not { } left) return false;
        ChangeCollection(left);
        return true;
    }

    static void ChangeCollection(UserCollectMissionData next)
    {
        Record.user_left_collect_list = [.. (Record.user_left_collect_list ?? []).Concat(Record.user_collect_list)
            .Where(left => !ReferenceEquals(left, next)).TakeLast(LeftCollections)];
        Record.user_collect_list = [next];
    }

    /// <summary>
    /// The cookies that the event shows: those with a reward to claim, even from last week, otherwise those of the running event.
    /// </summary>
    public static UserPobbleCookieData? GetCurrentPobbleCookieData()
    {
        var running = GetRunningPobbleCookieData();
        return Record.user_pobbles_collect_list.Find(static cookie => !cookie.IsExpired() && cookie.GetRewardCount() > 0) ?? running;
    }

    /// <summary>The cookies of the running event, in an entry that is added on first use; null while no event runs.</summary>
    public static UserPobbleCookieData? GetRunningPobbleCookieData()
    {
        var cookies = Record.user_pobbles_collect_list;
        if (SpecDataManager.Instance.GetCurrentRunningPobbleCookieEventSpec() is not { } running) return null;
        // Earlier versions could begin several entries in one week.
        var current = cookies.Where(cookie => cookie.WasMadeIn(running)).MaxBy(static cookie => cookie.mission_value);
        if (current != null) return current;
        cookies.RemoveRange(0, Math.Max(0, cookies.Count - LeftCollections));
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

    // Nothing in the game calls these yet.
    public static void SetPobbleCookieData(List<UserPobbleCookieData> list) => Record.user_pobbles_collect_list = [.. list];
    public static void ClearPobbleCookieData() => Record.user_pobbles_collect_list.Clear();
}
