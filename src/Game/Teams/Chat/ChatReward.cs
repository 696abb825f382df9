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

    /// <summary>After so many milliseconds the server's answer isn't expected any more: the request has never reached it.</summary>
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

    /// <summary>Notes that coins are due for a card. Called before the server is asked.</summary>
    public static void Expect(IDataGuildChat card)
    {
        var reward = All.Find(reward => reward.key == card.Key) ?? new() { key = card.Key, isGift = card is DataGuildVipPass };
        reward.asked = Now;
        Dues.Keep(reward);
        PlayerDataManager.SaveUserData(uploadServer: false);
    }

    /// <summary>
    /// Pays the coins. One save stores both the coins and that they aren't due any more, so they can't be paid twice. That save is uploaded
    /// later.
    /// </summary>
    public void Pay()
    {
        PlayerDataManager.Receive(this, [new() { item_id = (int)ItemType.Coin, reward_count = Coins }],
            EarnedBy.PurchaseByCoin, isGift ? "RewardByTeam" : "RewardByHelp", isGift ? "Coin" : "RewardByHelp");
        PlayerDataManager.SaveUserData(uploadServer: false);
    }
}
