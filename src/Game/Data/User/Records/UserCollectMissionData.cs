using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>
/// Progress in the weekly block collection. The mission's id is the number of the present step, from 1. Its value is the number of pieces
/// that this step already has.
/// </summary>
public sealed record UserCollectMissionData : ListedUserData
{
    /// <summary>US Pacific time as "yyyy.MM.dd HH:mm:ss".</summary>
    public string? updated_at;

    /// <summary>Not used: nothing sets this value.</summary>
    public string? created_at;
    public int collection_event_id;
    public int collection_group_id;
    public int collection_mission_id;
    public int mission_value;
    public int status;
    public int clear_gid;
    public int clear_episode_id;

    /// <summary>
    /// Used when the clock is wrong and this collection seems to lie in the future: the period in which that was first noticed.
    /// Otherwise 0. See <see cref="Periods.IsOver"/>.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int seen;

    public object GetDictionaryKeyValue() => "0";

    /// <summary>Compares all but the dates: a new date alone is no change.</summary>
    public bool Equals(UserCollectMissionData? other) => other is not null && Values == other.Values;

    public override int GetHashCode() => Values.GetHashCode();

    (int, int, int, int, int, int, int) Values => (collection_event_id, collection_group_id, collection_mission_id,
        mission_value, status, clear_gid, clear_episode_id);
}
