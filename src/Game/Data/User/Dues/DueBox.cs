namespace Velmorra.Data;

/// <summary>A reward box that the player has reached. It stays in <see cref="Dues"/> until it is paid.</summary>
public sealed class DueBox
{
    /// <summary>The value of <see cref="built"/> that stands for the box of the whole room.</summary>
    public const int Episode = 0;

    public int episode;

    /// <summary>How many props had to be built to reach the box.</summary>
    public int built;

    public List<SpecReward> GetRewards() => SpecDataManager.Instance.GetRewardBox(built == Episode
        ? SpecDataManager.Instance.GetEpisodeSpec(episode)?.reward_group_id ?? 0
        : SpecDataManager.Instance.GetEpisodeJobSpecList(episode).ElementAtOrDefault(built - 1)?.reward_group_id ?? 0);
}
