using System.Globalization;

namespace Velmorra.Data;

/// <summary>The player's cookies in one week of the cookie event.</summary>
public sealed record UserPobbleCookieData : ListedUserData
{
    const int AllRewarded = 0b111;
    static readonly TimeSpan lifetime = TimeSpan.FromDays(7), clocksDiffer = TimeSpan.FromHours(2);

    /// <summary>UTC by the server's clock, as invariant text.</summary>
    public string? created_datetime;
    public int collection_event_id;
    public int collection_group_id;
    public int collection_mission_id;

    /// <summary>Cookies collected.</summary>
    public int mission_value;

    /// <summary>Bit i: the reward of goal i is claimed.</summary>
    public int status;
    public int clear_gid;
    public int clear_episode_id;

    (string? Text, DateTime Time) created;

    public UserPobbleCookieData() { }

    public UserPobbleCookieData(int event_id, int group_id, int mission_id, int value, int status, int clear_gid, int clear_eipsode_id)
    {
        collection_event_id = event_id;
        collection_group_id = group_id;
        collection_mission_id = mission_id;
        mission_value = value;
        this.status = status;
        this.clear_gid = clear_gid;
        clear_episode_id = clear_eipsode_id;
        created_datetime = InvariantNow();
    }

    TimeSpan Age => SpecNeeds.Calendar.ServerNow - GetCreateTime();

    /// <summary>When this week's record was begun, in UTC. If the stored time can't be read, it is set to now.</summary>
    public DateTime GetCreateTime()
    {
        if (created.Text == null || created.Text != created_datetime)
        {
            if (!TryParse(created_datetime, CultureInfo.InvariantCulture, out var time)
                && !TryParse(created_datetime, CultureInfo.CurrentCulture, out time))
                TryParse(created_datetime = InvariantNow(), CultureInfo.InvariantCulture, out time);
            created = (created_datetime, time);
        }
        return created.Time;
    }

    /// <summary>
    /// Whether the cookies are too old to be shown, or their event no longer exists. They are kept all the same, since the clock
    /// may be ahead.
    /// </summary>
    public bool IsExpired() =>
        Age >= lifetime
        || SpecDataManager.Instance.specData.collection_pobbles is { } events && !events.Exists(row => row.id == collection_event_id);

    /// <summary>Whether the event in which these cookies were collected is over, so that no more are added to them.</summary>
    public bool IsOver() =>
        SpecDataManager.Instance.GetCurrentRunningPobbleCookieEventSpec() is not { } running || !WasMadeIn(running);

    /// <summary>
    /// Whether these cookies belong to this week's run of the event, not to an earlier or later week's. Their age follows the server's clock,
    /// and the event the device's. So cookies from the run's first moment may seem a little older than the run.
    /// </summary>
    public bool WasMadeIn(SpecCollectionPobblesEvent running)
    {
        var begun = SpecDataManager.GetRunningTime(running);
        return collection_event_id == running.id && Age <= begun + clocksDiffer && Age > begun - lifetime;
    }

    /// <summary>0 a reward can be claimed, 1 running, 2 closed.</summary>
    public int GetState() => GetRewardCount() > 0 ? 0 : IsOver() || status == AllRewarded ? 2 : 1;

    /// <summary>Goals reached whose reward isn't claimed yet.</summary>
    public int GetRewardCount() => SpecDataManager.Instance.GetPobbleCookieCollectionSpecs()
        .Where((goal, i) => mission_value >= goal.goal_value && !IsRewarded(i)).Count();

    public bool IsRewarded(int idx) => (status & 1 << idx) != 0;

    public void SetRewarded(int idx) => status |= 1 << idx;

    /// <summary>From 0 at the last goal reached to 1 at the next one.</summary>
    public float GetProgressRate()
    {
        int reached = 0;
        foreach (int goal in SpecDataManager.Instance.GetPobbleCookieCollectionSpecs().Select(row => row.goal_value).Order())
        {
            if (goal > mission_value) return (mission_value - reached) / (float)(goal - reached);
            reached = goal;
        }
        return 1;
    }

    public object GetDictionaryKeyValue() => "0";

    public bool Equals(UserPobbleCookieData? other) => other is not null && Values == other.Values;

    public override int GetHashCode() => Values.GetHashCode();

    (string?, int, int, int, int, int, int, int) Values => (created_datetime, collection_event_id, collection_group_id,
        collection_mission_id, mission_value, status, clear_gid, clear_episode_id);

    static string InvariantNow() => SpecNeeds.Calendar.ServerNow.ToString(CultureInfo.InvariantCulture);

    static bool TryParse(string? text, CultureInfo culture, out DateTime time) =>
        DateTime.TryParse(text, culture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out time);
}
