using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Regional;

namespace Velmorra.Data;

/// <summary>The weekly collections, the attendance calendars and the photo album.</summary>
public partial class SpecDataManager
{
    const int FallbackCollection = 1;
    const int CookieCollection = 3;

    /// <summary>Today's weekday in US Pacific time, from Monday 1 to Sunday 7.</summary>
    public static int Today => WeekDay(SpecNeeds.Calendar.PacificNow);

    /// <summary>Monday 1 to Sunday 7.</summary>
    public static int WeekDay(DateTime date) => date.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)date.DayOfWeek;

    public SpecCollectionEvent? GetCurrentCollectEvent()
    {
        int today = Today;
        int group = specData.collection_event?.Find(row => row.start_weekday <= today && today <= row.end_weekday)
            ?.collection_group_id ?? FallbackCollection;
        return specData.collection_event?.Find(row => row.collection_group_id == group);
    }

    /// <summary>The block kind that players collect today; empty without an event.</summary>
    public string GetCollectMission()
    {
        if (GetCurrentCollectEvent() is not { } running) return "";
        if (specData.collection?.Find(row => row.group_id == running.collection_group_id)?.mission_item is { } block)
            return block;
        Log.Once($"Collection group {running.collection_group_id} has no goal");
        return "";
    }

    public List<SpecCollection> GetCollection() =>
        GetCollectMission() is { Length: > 0 } block ? specData.collection!.FindAll(row => row.mission_item == block) : [];

    public List<SpecCollectData> GetCollectDataList() => [.. GetCollection().Select((goal, i) =>
    {
        var (item, count) = ShownAs(goal.reward_group_id, GetRewardDataList(goal.reward_group_id));
        return new SpecCollectData { id = i + 1, max_value = goal.goal_value, reward_item = item, reward_count = count };
    })];

    public SpecCollectionPobblesEvent? GetCurrentRunningPobbleCookieEventSpec()
    {
        int today = Today;
        return specData.collection_pobbles?.Find(row => row.start_weekday <= row.end_weekday
            ? row.start_weekday <= today && today <= row.end_weekday
            : row.start_weekday <= today || today <= row.end_weekday);
    }

    /// <summary>How long the running event has been on. It began at midnight of its first weekday, in US Pacific time.</summary>
    public static TimeSpan GetRunningTime(SpecCollectionPobblesEvent running)
    {
        var now = SpecNeeds.Calendar.PacificNow;
        return PacificTime.Between(now.Date.AddDays(-((Today - running.start_weekday + 7) % 7)), now);
    }

    public List<SpecCollection> GetPobbleCookieCollectionSpecs() =>
        specData.collection?.FindAll(row => row.group_id == CookieCollection) ?? [];

    /// <summary>Cookies for clearing a level of this difficulty; 0 while no cookie event runs.</summary>
    public int GetPobbleCookieDifficultGainCount(int difficulty)
    {
        if (GetCurrentRunningPobbleCookieEventSpec() is not { } running) return 0;
        if (ReadCounts(running.diffculty_reward_count) is { } counts && (uint)difficulty < counts.Length)
            return counts[difficulty];
        Log.Once($"Cookie event {running.id} has no count for difficulty {difficulty}");
        return 0;
    }

    /// <summary>The first calendar that runs now, by the server's clock.</summary>
    public SpecAttendanceReward? GetCurrentAttendanceData()
    {
        long now = new DateTimeOffset(SpecNeeds.Calendar.ServerNow, TimeSpan.Zero).ToUnixTimeSeconds();
        return specData.attendance_reward?.Find(row => row.begin < now && now < row.end);
    }

    public SpecAttendanceReward? GetAttendanceData(int id) => specData.attendance_reward?.Find(row => row.id == id);

    public SpecCollectAlbum? GetCollectAlbum(int idx) => specData.collect_album?.Find(row => row.id == idx);

    public List<SpecCollectAlbum> GetAllCollectAlbum() => specData.collect_album ?? [];

    public List<SpecCollectAlbum> GetCollectAlbumListSpec(int episode) =>
        specData.collect_album?.FindAll(row => row.album == episode) ?? [];

    /// <summary>Draws one of a photo's pieces at random, by their weights, and returns its number from 1 on.</summary>
    public static int DrawPiece(SpecCollectAlbum photo)
    {
        var weights = (photo.probability ?? "").Split(',').Select((text, i) =>
            (Piece: i + 1, Weight: int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int weight) ? weight : 0));
        return Math.Clamp(Draw([.. weights], static entry => entry.Weight).Piece, 1, photo.max_piece_count);
    }

    /// <summary>Reads "[1,2,3]"; null for any other text.</summary>
    public static int[]? ReadCounts(string? text)
    {
        if (text is not ['[', .., ']']) return null;
        var parts = text[1..^1].Split(',');
        var counts = new int[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (!int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out counts[i])) return null;
        return counts;
    }

    // Nothing in the game calls this yet.

    /// <summary>The nearest goal that the player's cookies don't reach yet.</summary>
    public SpecCollection? GetPobbleCookieCurrentHurdle() =>
        SpecNeeds.Player.Cookies is { } cookies
            ? GetPobbleCookieCollectionSpecs().Where(row => row.goal_value > cookies).MinBy(static row => row.goal_value) : null;
}
