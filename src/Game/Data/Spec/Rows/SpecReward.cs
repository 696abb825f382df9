namespace Velmorra.Data;

/// <summary>One reward of a group; every row with the same group_id is paid together.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecReward
{
    public int id;
    public int group_id;

    /// <summary>An ItemType value.</summary>
    public int item_id;

    /// <summary>How much of the item; for an unlimited kind the seconds, for a reward box (item 15) the group inside the box.</summary>
    public int reward_count;

    /// <summary>Picture of a reward box.</summary>
    public int grade;

    /// <summary>1 for a reward of the VIP track.</summary>
    public int isPass;

    public bool IsCoin => item_id == (int)ItemType.Coin;
}
