using Velmorra.Data;

namespace Velmorra.Story;

/// <summary>A reward box that the player has reached and that wasn't paid yet.</summary>
public sealed class DueBox
{
    /// <summary>In place of a number: the box for the whole room.</summary>
    public const int Episode = 0;

    public int episode;

    /// <summary>How many props had to be built for it.</summary>
    public int built;

    /// <summary>What is in it.</summary>
    public List<SpecReward> Rewards => SpecDataManager.Instance.GetRewardBox(built == Episode
        ? SpecDataManager.Instance.GetEpisodeSpec(episode)?.reward_group_id ?? 0
        : SpecDataManager.Instance.GetEpisodeJobSpecList(episode).ElementAtOrDefault(built - 1)?.reward_group_id ?? 0);
}
