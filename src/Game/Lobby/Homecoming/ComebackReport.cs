using System.Globalization;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Lobby;

/// <summary>
/// Reports to the server that the player has received the present for coming back. Each login offers the present again until the server
/// knows this, so the report is kept in <see cref="Dues"/> and resent.
/// </summary>
public sealed class ComebackReport : IFromOutside
{
    const string Kind = "comeback";
    const int Day = 24 * 60 * 60;

    public int id, reward_group_id;
    public int received_timestamp;

    /// <summary>Identifies the present. The same present can come again after another absence, but only once a day.</summary>
    string IFromOutside.Key => $"{Kind}:{id}:{received_timestamp / Day}";

    /// <summary>Whether the player was away and hasn't had the present for it yet.</summary>
    public static bool IsDue => IsOffered && !IsRepeated;

    static bool IsOffered => PlayerDataManager.ComebackReward is { id: not 0, Rewards.Count: > 0 } present
        && !Dues.Of<ComebackReport>().Exists(paid => paid.id == present.id);

    /// <summary>
    /// Whether the player has had a present too lately to have been away for so long since. A server offers such a present after a backup of
    /// its data was restored.
    /// </summary>
    static bool IsRepeated => PlayerDataManager.userData!.user_receipt_list?.Exists(static receipt => receipt.key.Split(':') is [Kind, _, var text]
        && int.TryParse(text, CultureInfo.InvariantCulture, out int day)
        && Now / Day - day is >= 0 and var days && days < PlayerDataManager.ComebackReward!.comeback_daycount) == true;

    static int Now => (int)PlayerDataManager.DateTimeToTimeStamp(SpecNeeds.Calendar.ServerNow);

    /// <summary>Grants the present. False if there is none, or if it was paid already.</summary>
    public static bool TryTake(out List<SpecReward> rewards)
    {
        rewards = [];
        foreach (var old in Dues.Of<ComebackReport>()) old.Tell();
        var (present, isDue) = (IsOffered ? PlayerDataManager.ComebackReward : null, IsDue);
        PlayerDataManager.ComebackReward = null;
        if (present == null) return false;
        rewards = [.. present.Rewards];
        var report = new ComebackReport { id = present.id, reward_group_id = present.reward_group_id, received_timestamp = Now };
        bool isNew = isDue && PlayerDataManager.Receive(
            report, rewards, EarnedBy.Comeback, "RewardByComeback", present.id.ToString(CultureInfo.InvariantCulture));
        Dues.Keep(report);
        PlayerDataManager.SaveUserData(uploadServer: true);
        report.Tell();
        return isNew;
    }

    void Tell() => NetworkRequest.RequestComebackRewardReceived(() =>
    {
        Dues.Settle(this);
        // A login may have brought the same present again in the meantime.
        if (PlayerDataManager.ComebackReward?.id == id) PlayerDataManager.ComebackReward = null;
    }, null, id, received_timestamp, reward_group_id);
}
