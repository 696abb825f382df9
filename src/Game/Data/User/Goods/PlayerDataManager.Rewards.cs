namespace Velmorra.Data;

public static partial class PlayerDataManager
{
    /// <summary>
    /// Gives the player a reward of any kind but stars, boxes, items of the pass and tiaras: those are given by the code that shows them.
    /// </summary>
    public static void GetSaveItem(ItemType type, int value, EarnedBy earnedBy, string atName, string atDetailName)
    {
        switch (type)
        {
            case ItemType.Life:
                GainLife(value, canOver: false, earnedBy, atName, atDetailName);
                break;
            case ItemType.Coin:
                GainCoin(value, earnedBy, atName, atDetailName);
                break;
            case >= ItemType.PreBoosterHBomb and <= ItemType.PreBoosterRainbowUnlimitedSec or ItemType.photo_album_ticket:
                GainItem(type, value, earnedBy, atName, atDetailName);
                break;
        }
    }

    /// <summary>Gives the player several rewards, which are reported together.</summary>
    public static void GetSaveItems(List<SpecReward> rewards, EarnedBy earnedBy, string atName, string atDetailName)
    {
        PlayerNeeds.Reports.StartTransaction();
        foreach (var reward in rewards) GetSaveItem((ItemType)reward.item_id, reward.reward_count, earnedBy, atName, atDetailName);
        PlayerNeeds.Reports.EndTransaction();
    }
}
