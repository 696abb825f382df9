namespace Velmorra.Data;

/// <summary>A step's rewards as the pass shows them: the one item, or a box that holds them all.</summary>
public sealed class SpecSeasonPassRewardConvert
{
    public int id;
    public int reward_item;
    public List<SpecReward> specReward = [];
}
