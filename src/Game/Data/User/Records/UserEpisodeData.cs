namespace Velmorra.Data;

/// <summary>A prop of an episode's room; prop -1 marks the episode as entered.</summary>
public sealed record UserEpisodeData : ListedUserData
{
    public int episode_id;
    public int prop_id;

    /// <summary>1 once built.</summary>
    public int build_state;

    /// <summary>The player's level when the prop was built.</summary>
    public int build_gid;
    public int variation;

    public object GetDictionaryKeyValue() => $"{episode_id}:{prop_id}";
}
