using System.Globalization;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Lobby;

/// <summary>
/// Gives the player the present for coming back after days away, and reports this to the server. Each login offers the present again until the
/// server knows that it was paid, so the player's receipts decide what is still due.
/// </summary>
public sealed class ComebackReport : IFromOutside
{
    const int Day = 24 * 60 * 60;

    public int id, received_timestamp;

    /// <summary>Identifies the present. The same present can come again after another absence, but only once a day.</summary>
    string IFromOutside.Key => $"comeback:{id}:{received_timestamp / Day}";

    /// <summary>Whether the player was away and hasn't had the present for it yet.</summary>
    public static bool IsDue => Earned.Count > 0;

    /// <summary>Null if the server offers no present, or one that this game's tables don't have yet.</summary>
    static ResponsePacket_Login.ComebackReward? Offered =>
        PlayerDataManager.ComebackReward is { id: not 0, Rewards.Count: > 0 } offered ? offered : null;

    /// <summary>
    /// The present for the days since the last one, but never more than the server offers. The server offers too much if it didn't get the last
    /// report, or if a backup of its data was restored.
    /// </summary>
    static List<SpecReward> Earned
    {
        get
        {
            if (Offered is not { } offered) return [];
            int days = DaysSinceLast;
            return days >= offered.comeback_daycount ? offered.Rewards
                : SpecDataManager.Instance.specData.comeback_reward?.FindAll(row => row.comback_daycount <= days)
                    .MaxBy(static row => row.comback_daycount)?.Rewards ?? [];
        }
    }

    /// <summary>
    /// How many days ago the player got the last receipt for a present. Skips dates in the future, which come from a wrong clock.
    /// </summary>
    static int DaysSinceLast => (PlayerDataManager.userData!.user_receipt_list ?? [])
        .Select(static receipt => Now / Day - receipt.ComebackDay ?? -1).Where(static days => days >= 0).DefaultIfEmpty(int.MaxValue).Min();

    static int Now => (int)PlayerDataManager.DateTimeToTimeStamp(SpecNeeds.Calendar.ServerNow);

    /// <summary>Grants the present. False if there is none, or if it was paid already.</summary>
    public static bool TryTake(out List<SpecReward> rewards)
    {
        rewards = [.. Earned];
        // Earlier versions kept each report until the server had replied.
        Dues.Of<ComebackReport>().ForEach(Dues.Settle);
        if (Offered is not { } offered) return false;
        var report = new ComebackReport { id = offered.id, received_timestamp = Now };
        // Even if nothing is due, there is a receipt. Otherwise, who plays every day would get another present if no report reached the server.
        bool isNew = PlayerDataManager.Receive(
            report, rewards, EarnedBy.Comeback, "RewardByComeback", offered.id.ToString(CultureInfo.InvariantCulture)) && rewards.Count > 0;
        PlayerDataManager.SaveUserData(uploadServer: true);
        // Until the server has replied, the offer stays, and each return to the lobby reports again.
        NetworkRequest.RequestComebackRewardReceived(() =>
        {
            if (PlayerDataManager.ComebackReward == offered) PlayerDataManager.ComebackReward = null;
        }, null, offered.id, report.received_timestamp, offered.reward_group_id);
        return isNew;
    }
}
