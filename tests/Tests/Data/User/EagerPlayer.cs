using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Tests.Data.User;

/// <summary>
/// A player in a process of its own who clears levels, earns 10 coins with each and buys hammers for 100. Prints the level after
/// each finished save, so that the test knows what a kill mustn't lose.
/// </summary>
static class EagerPlayer
{
    const int Reward = 10, Price = 100;

    public static void PlayUntilKilled(string folder)
    {
        AppFolders.Use(folder);
        PlayerDataManager.LoadLocalData();
        PlayerDataManager.LoginSuccess(null, null, null, isAbused: false);
        while (true)
        {
            PlayFrame();
            if (Random.Shared.Next(3) == 0)
            {
                PlayerDataManager.SaveUserData(uploadServer: true);
                Console.WriteLine(PlayerDataManager.Level);
            }
            GameLoop.Step();
        }
    }

    /// <summary>Whether everything earned is there, as coins or as hammers.</summary>
    public static bool IsComplete(UserData record)
    {
        var hammers = record.user_item_list.Find(item => item.item_id == (int)ItemType.BoosterHammer)?.item_value ?? 0;
        return record.coin + hammers * Price == OptionDataManager.DefaultCoin + (record.gid - 1) * Reward;
    }

    static void PlayFrame()
    {
        PlayerDataManager.GainCoin(Reward, EarnedBy.LevelClear, "", "");
        PlayerDataManager.LevelClear(PlayerDataManager.Level);
        if (PlayerDataManager.Coin < Price) return;
        PlayerDataManager.ConsumeCoin(Price, ConsumeBy.BuyBooster, "", "");
        PlayerDataManager.GainItem(ItemType.BoosterHammer, 1, EarnedBy.PurchaseByCoin, "", "");
    }
}
