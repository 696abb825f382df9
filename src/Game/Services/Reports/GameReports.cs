/*
 * Passes the calls of two interfaces on to the static report classes and keeps no state of its
 * own. Events go to AppEventManager, counts and play time to AppEventDataManager, and milestones
 * to MMPConnectManager.
 */
using NotificationWrapper;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>Reports logins and what happens to the player's record.</summary>
public sealed class GameReports : IPlayerReports, ILoginWitness
{
    /// <summary>
    /// The id is static, so it is shared by all callers and stays in use until EndTransaction; a
    /// second start replaces it.
    /// </summary>
    public void StartTransaction() => AppEventManager.StartTransaction();
    public void EndTransaction() => AppEventManager.EndTransaction();

    public void CoinEarned(int count, EarnedBy earnedBy, string at, string atDetail) => AppEventManager.SendAppEventCoinEarned(count, earnedBy, at, atDetail);
    public void CoinConsumed(int count, ConsumeBy consumeBy, string at, string atDetail) =>
        AppEventManager.SendAppEventCoinConsumed(count, consumeBy, at, atDetail);
    public void LifeEarned(int count, EarnedBy earnedBy, string at, string atDetail) => AppEventManager.SendAppEventLifeEarned(count, earnedBy, at, atDetail);
    public void LifeConsumed(int count, ConsumeBy consumeBy, string at, string atDetail) =>
        AppEventManager.SendAppEventLifeConsumed(count, consumeBy, at, atDetail);
    public void StarEarned(int count) => AppEventManager.SendAppEventStarEarned(count);
    public void StarConsumed(int count) => AppEventManager.SendAppEventStarConsumed(count);
    public void ItemEarned(ItemType item, EarnedBy earnedBy, int count, string at, string atDetail) =>
        AppEventManager.SendAppEventItemEarn(item, earnedBy, count, at, atDetail);

    /// <summary>
    /// The name must match a member of MMPBase.EventName, including case; otherwise Enum.Parse
    /// throws and nothing is sent.
    /// </summary>
    public void Milestone(string name) => MMPConnectManager.Instance.SendEvent(Enum.Parse<MMPBase.EventName>(name));
    /// <summary>
    /// Writes the list of funnel steps already sent along with the counts.
    /// </summary>
    public void Save() => AppEventDataManager.SaveData();

    public string PushId => NotificationsManager.GetPushUserId();
    /// <summary>
    /// Play time is not counted before this call.
    /// </summary>
    public void StartPlayTime() => AppEventDataManager.StartTickEvent();
    /// <summary>
    /// Takes the dates from the server's reply, while LocalLoginSuccess uses the game's clock. Both
    /// add one to the session count.
    /// </summary>
    public void LoginSuccess(ResponsePacket_Login reply) => AppEventDataManager.LoginSuccess(reply);
    public void LocalLoginSuccess() => AppEventDataManager.LocalLoginSuccess();
    public void ABTestInfo(string testName, string group) => AppEventManager.SendABTestInfo(testName, group);
}
