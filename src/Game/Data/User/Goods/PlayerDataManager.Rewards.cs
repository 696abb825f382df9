namespace Velmorra.Data;

public static partial class PlayerDataManager
{
    /// <summary>
    /// Pays out a reward, whatever it is. Stars, boxes, pass items and tiaras are given by whoever shows them, not here.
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

    /// <summary>Pays out a list, which is reported as one.</summary>
    public static void GetSaveItems(List<SpecReward> rewards, EarnedBy earnedBy, string atName, string atDetailName)
    {
        PlayerNeeds.Reports.StartTransaction();
        foreach (var reward in rewards) GetSaveItem((ItemType)reward.item_id, reward.reward_count, earnedBy, atName, atDetailName);
        PlayerNeeds.Reports.EndTransaction();
    }
}
