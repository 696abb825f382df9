using Community.Guild.Data;
using Velmorra.Data;

namespace Velmorra.Teams;

/// <summary>
/// Coins for a life that the player sends, or those in a gift that the player claims. They stand in <see cref="Dues"/> from the
/// moment the server is asked until they are paid: its answer may be lost, or come after the program has ended.
/// </summary>
public sealed class ChatReward : IFromOutside
{
    const int HelpCoins = 5, GiftCoins = 50;

    /// <summary>Whatever the server hasn't taken by then never reached it. In milliseconds.</summary>
    const long Patience = 24 * 60 * 60 * 1000;

    /// <summary>The number of the card in the chat that they are for.</summary>
    public long key;
    public bool isGift;

    /// <summary>Unix milliseconds.</summary>
    public long asked;

    string IFromOutside.Key => $"card:{key}";

    static long Now => PlayerNeeds.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>What the player hasn't been paid for yet.</summary>
    public static List<ChatReward> All => Dues.Of<ChatReward>();

    internal int Coins => isGift ? GiftCoins : HelpCoins;
    internal bool IsLost => Now - asked > Patience;

    /// <summary>Before the server is asked.</summary>
    public static void Expect(IDataGuildChat card)
    {
        var reward = All.Find(reward => reward.key == card.Key) ?? new() { key = card.Key, isGift = card is DataGuildVipPass };
        reward.asked = Now;
        Dues.Keep(reward);
        PlayerDataManager.SaveUserData(uploadServer: false);
    }

    /// <summary>One write holds the coins, and that nothing is due any more. The server hears of them afterwards.</summary>
    public void Pay()
    {
        PlayerDataManager.Receive(this, [new() { item_id = (int)ItemType.Coin, reward_count = Coins }], EarnedBy.PurchaseByCoin, isGift ? "RewardByTeam" : "RewardByHelp", isGift ? "Coin" : "RewardByHelp");
        PlayerDataManager.SaveUserData(uploadServer: false);
    }
}
