using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Lobby;

/// <summary>
/// Reports to the server that the player has received the present for coming back. Each login offers the present again until the server
/// knows this, so the report is kept in <see cref="Dues"/> and resent.
/// </summary>
public sealed class ComebackReport : IFromOutside
{
    const int Day = 24 * 60 * 60;

    public int id, reward_group_id;
    public int received_timestamp;

    /// <summary>Identifies the present. The same present can come again after another absence, but only once a day.</summary>
    string IFromOutside.Key => $"comeback:{id}:{received_timestamp / Day}";

    /// <summary>Whether the player was away and hasn't had the present for it yet.</summary>
    public static bool IsDue => PlayerDataManager.ComebackReward is { id: not 0, Rewards.Count: > 0 } present
        && !Dues.Of<ComebackReport>().Exists(paid => paid.id == present.id);

    /// <summary>Grants the present. False if there is none, or if it was paid already.</summary>
    public static bool TryTake(out List<SpecReward> rewards)
    {
        rewards = [];
        foreach (var old in Dues.Of<ComebackReport>()) old.Tell();
        var present = IsDue ? PlayerDataManager.ComebackReward : null;
        PlayerDataManager.ComebackReward = null;
        if (present == null) return false;
        rewards = [.. present.Rewards];
        var report = new ComebackReport
        {
            id = present.id, reward_group_id = present.reward_group_id,
            received_timestamp = (int)PlayerDataManager.DateTimeToTimeStamp(SpecNeeds.Calendar.ServerNow),
        };
        bool isNew = PlayerDataManager.Receive(report, rewards, EarnedBy.Comeback, "RewardByComeback", Text(present.id));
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

    static string Text(int number) => number.ToString(System.Globalization.CultureInfo.InvariantCulture);
}
