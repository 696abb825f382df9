using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>Presents that wait for the player besides the level's rewards. Everything is granted and saved before it is shown.</summary>
public sealed partial class UIManagerLobby
{
    /// <summary>
    /// The gift for the first level of a talent show, while it waits to be shown together with the present for coming back. The player
    /// already has it.
    /// </summary>
    List<SpecReward> forWelcome = [];

    /// <summary>
    /// Pays the gift for the first level of a talent show, and shows it. If a present for coming back is due, both are shown together.
    /// </summary>
    IEnumerator<Wait> OpenTalentShowStart(GameEndInfo won)
    {
        var gift = EarnedRewards.PayFirstShow(won);
        if (ComebackReport.IsDue) forWelcome = gift;
        else if (gift.Count > 0) yield return Run(ShowRewards(gift, "Popup_TalentShow_Start",
            reason: Texts.Get(PlayerDataManager.RewardAbleTalentEventData == null ? "Popup_TalentShow_Cups" : "Popup_TalentShow_Last")));
    }

    /// <summary>
    /// Pays and shows the present for agreeing to reminders, if the player agreed before the lobby was open. Then shows what else is due.
    /// </summary>
    IEnumerator<Wait> InitNotification()
    {
        PlayerDataManager.isShowNotification = false;
        yield return Run(GetInfinitiHeart());
        yield return Run(ShowGifts());
    }

    /// <summary>Closes all popups, then pays and shows the present for agreeing to reminders.</summary>
    public void GetNotification()
    {
        PopupManager.Instance.DeleteAllPopup();
        PlayerDataManager.isShowNotification = false;
        Run(GetInfinitiHeart());
    }

    IEnumerator<Wait> GetInfinitiHeart() => ShowRewards(EarnedRewards.GiveUnlimitedLives(EarnedBy.Notification));

    /// <summary>
    /// Fetches gifts from the support team. They are granted once the server has marked them as received, whenever its reply comes.
    /// </summary>
    IEnumerator<Wait> CheckCSItem()
    {
        // Gifts that were requested before are requested again: the server may have marked them already, and only its reply was lost.
        var notices = Dues.Of<RequestPacket_Notice>();
        notices.AddRange(PlayerDataManager.noticesList.Where(notice => notice.is_read == 0 && !notices.Exists(old => old.id == notice.id)));
        PlayerDataManager.noticesList = notices;
        if (notices.Count == 0 || !NetworkRequest.CanAsk) yield break;
        notices.ForEach(Dues.Keep);
        PlayerDataManager.SaveUserData(uploadServer: false);
        var answer = new Landing(longest: 3);
        List<SpecReward> gifts = [];
        // Otherwise a new player could begin the first level now, and would never see the first scene.
        SetEventSystem(false);
        NetworkRequest.RequestNoticeGetItem(() =>
        {
            // If the reply comes late, the player may be in a level, or another reply may have come first: then nothing is shown.
            foreach (var notice in Dues.Of<RequestPacket_Notice>().FindAll(notices.Contains))
            {
                notice.is_read = 1;
                List<SpecReward> contents = [.. Contents(notice)];
                if (PlayerDataManager.Receive(notice, contents, EarnedBy.CS, "CS", "CS")) gifts.AddRange(contents);
            }
            PlayerDataManager.SaveUserData(uploadServer: true);
            answer.Land();
        }, answer.Land, notices.ConvertAll(notice => notice.id));
        yield return answer.Over;
        GiveBackTouches();
        if (gifts.Count > 0)
        {
            yield return HandsFree;
            yield return Run(ShowRewards(gifts, "Popup_Reward_CS", reason: notices[0].message ?? ""));
        }
        PlayerDataManager.noticesList.RemoveAll(notice => notice.is_read == 1);
    }

    static IEnumerable<SpecReward> Contents(RequestPacket_Notice notice) => (ItemType)notice.item_id == ItemType.RewardBox
        ? SpecDataManager.Instance.GetRewardDataList(notice.item_count)
        : [new() { item_id = notice.item_id, reward_count = notice.item_count }];

    /// <summary>Pays and shows the present for a player who was away for days.</summary>
    IEnumerator<Wait> OpenComebackPopup()
    {
        if (!ComebackReport.TryTake(out var rewards)) yield break;
        yield return Run(ShowRewards(PopupItemReward.Gather([.. rewards, .. forWelcome]), "Popup_Comeback_Title", E_Popup.PopupComebackReward));
    }

    /// <summary>
    /// Asks the player to rate the game: once, only after a won level, and not before the player has reached the daily gifts.
    /// </summary>
    static IEnumerator<Wait> AskForReview()
    {
        if (!isGetStar || SpecDataManager.Instance.GetCurrentAttendanceData() is not { } calendar || calendar.min_level >= PlayerDataManager.Level) yield break;
        var asked = new Landing(longest: 2);
        if (AppReviewManager.AskOnce(asked.Land)) yield return asked.Over;
    }

    /// <summary>
    /// Flies a reward box from a place on the screen into the middle, where the player opens it. What is in it was granted before.
    /// </summary>
    /// <param name="held">The coins and lives in the box, if they are already kept out of the counters until they land.</param>
    public void ShowBox(List<SpecReward> rewards, Vector2 start, Action done, HeldRewards? held = null, RewardOptions? options = null)
    {
        if (rewards.Count == 0)
        {
            done();
            return;
        }
        if (held == null) (held = new()).Hold(rewards);
        var box = MNRes.CreateRewardItem(ItemType.RewardBox, ItemGetTween.Instance.trParentPos);
        box.InitData(ItemType.RewardBox, 1, isAnim: false, rewards[0].grade);
        var popup = SetRewardPopup(box.Object, held.CatchUp, done, rewards, options);
        ItemGetTween.Instance.ShowGetItemffect(new()
        {
            Kind = ShowGetItemType.Beizer, Reward = ItemType.RewardBox, Icon = box.Object, From = start, To = popup.ThingPlace,
            StartScale = 0.5f, EndScale = popup.ThingScale, Seconds = 0.8f, Bends = true, Returns = false, Done = popup.RewardBoxLanded,
        });
    }

    /// <summary>Shows a list of rewards that were granted before, until the player has sent them to their counters.</summary>
    /// <param name="title">The term of the popup's title.</param>
    /// <param name="kind">The kind of popup that shows them, a <see cref="PopupItemReward"/>.</param>
    /// <param name="held">The coins and lives among them, if they are already kept out of the counters until they land.</param>
    /// <param name="reason">A text that says what they are for, where that isn't plain.</param>
    internal IEnumerator<Wait> ShowRewards(
        List<SpecReward> rewards, string title = "Popup_Reward_Title", E_Popup kind = E_Popup.PopupItemReward,
        HeldRewards? held = null, string reason = "")
    {
        SetEventSystem(true);
        if (held == null) (held = new()).Hold(rewards);
        bool isHome = false;
        var popup = (PopupItemReward)PopupManager.Instance.Open(kind);
        popup.Init(null, held.CatchUp, () => isHome = true, rewards, title);
        popup.Explain(reason);
        yield return Wait.Until(() => isHome || !popup.Object.IsRunning);
        held.CatchUp();
        // What else is due opens right after they have landed. Until then the player begins nothing else.
        if (IsComingHome) SetEventSystem(false);
        var landing = new Landing(longest: 3);
        yield return Wait.Until(() => isHome || landing.IsOver);
        GiveBackTouches();
    }
}
