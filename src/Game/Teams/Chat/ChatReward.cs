using Community.Guild.Data;
using Velmorra.Data;

namespace Velmorra.Teams;

/// <summary>
/// The coins for a sent life or a claimed gift. <see cref="Dues"/> keeps them until the server has confirmed the life or the gift, even if
/// the game is closed meanwhile.
/// </summary>
public sealed class ChatReward : IFromOutside
{
    const int HelpCoins = 5, GiftCoins = 50;

    /// <summary>
    /// Milliseconds after which the coins are no longer due. Without an answer for so long, the request must have been lost.
    /// </summary>
    const long Patience = 24 * 60 * 60 * 1000;

    /// <summary>The key of the chat's card that the coins are for.</summary>
    public long key;
    public bool isGift;

    /// <summary>When the server was asked, in Unix milliseconds.</summary>
    public long asked;

    string IFromOutside.Key => $"card:{key}";

    static long Now => PlayerNeeds.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>All coins that are still to be paid.</summary>
    public static List<ChatReward> All => Dues.Of<ChatReward>();

    internal int Coins => isGift ? GiftCoins : HelpCoins;
    internal bool IsLost => Now - asked > Patience;

    /// <summary>Notes that coins are due for a card if the server accepts. Called before the server is asked.</summary>
    public static void Expect(IDataGuildChat card)
    {
        var reward = All.Find(reward => reward.key == card.Key) ?? new() { key = card.Key, isGift = card is DataGuildVipPass };
        reward.asked = Now;
        Dues.Keep(reward);
        PlayerDataManager.SaveUserData(uploadServer: false);
    }

    /// <summary>Pays the coins. One save both adds the coins and removes them from what is due, so they can't be paid twice.</summary>
    public void Pay()
    {
        PlayerDataManager.Receive(this, [new() { item_id = (int)ItemType.Coin, reward_count = Coins }],
            EarnedBy.PurchaseByCoin, isGift ? "RewardByTeam" : "RewardByHelp", isGift ? "Coin" : "RewardByHelp");
        PlayerDataManager.SaveUserData(uploadServer: false);
    }
}
