using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>What waits for the player besides the level's rewards. Everything is granted and saved before it is shown.</summary>
public sealed partial class UIManagerLobby
{
    /// <summary>Paid already, and shown among the presents for coming back.</summary>
    List<SpecReward> forWelcome = [];

    /// <summary>Whoever was away is given all at once.</summary>
    IEnumerator<Wait> OpenTalentShowStart(GameEndInfo won)
    {
        var gift = EarnedRewards.PayFirstShow(won);
        if (ComebackReport.IsDue) forWelcome = gift;
        else if (gift.Count > 0) yield return Run(ShowRewards(gift, "Popup_TalentShow_Start",
            reason: Texts.Get(PlayerDataManager.RewardAbleTalentEventData == null ? "Popup_TalentShow_Cups" : "Popup_TalentShow_Last")));
    }

    /// <summary>The game was opened from a reminder, or one was agreed to before the lobby was there.</summary>
    IEnumerator<Wait> InitNotification()
    {
        PlayerDataManager.isShowNotification = false;
        yield return Run(GetInfinitiHeart());
        yield return Run(ShowGifts());
    }

    /// <summary>Pays the present for a yes to reminders.</summary>
    public void GetNotification()
    {
        PopupManager.Instance.DeleteAllPopup();
        PlayerDataManager.isShowNotification = false;
        Run(GetInfinitiHeart());
    }

    IEnumerator<Wait> GetInfinitiHeart() => ShowRewards(EarnedRewards.GiveUnlimitedLives(EarnedBy.Notification));

    /// <summary>Gifts from support. They are granted once the server has crossed them off, whenever its answer comes.</summary>
    IEnumerator<Wait> CheckCSItem()
    {
        // What was asked for before may be crossed off already, and only the answer was lost.
        var notices = Dues.Of<RequestPacket_Notice>();
        notices.AddRange(PlayerDataManager.noticesList.Where(notice => notice.is_read == 0 && !notices.Exists(old => old.id == notice.id)));
        PlayerDataManager.noticesList = notices;
        if (notices.Count == 0 || !NetworkRequest.CanAsk) yield break;
        notices.ForEach(Dues.Keep);
        PlayerDataManager.SaveUserData(uploadServer: false);
        var answer = new Landing(longest: 3);
        List<SpecReward> gifts = [];
        NetworkRequest.RequestNoticeGetItem(() =>
        {
            // A late answer finds the player in a level, or a second question answered: then nothing is shown.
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

    /// <summary>The present for who was away for days.</summary>
    IEnumerator<Wait> OpenComebackPopup()
    {
        if (!ComebackReport.TryTake(out var rewards)) yield break;
        yield return Run(ShowRewards(PopupItemReward.Gather([.. rewards, .. forWelcome]), "Popup_Comeback_Title", E_Popup.PopupComebackReward, isFollowed: true));
    }

    /// <summary>Once, after a won level.</summary>
    static IEnumerator<Wait> AskForReview()
    {
        if (!isGetStar || SpecDataManager.Instance.GetCurrentAttendanceData() is not { } calendar || calendar.min_level >= PlayerDataManager.Level) yield break;
        var asked = new Landing(longest: 2);
        if (AppReviewManager.AskOnce(asked.Land)) yield return asked.Over;
    }

    /// <summary>A box flies from a place among the flights into the middle, to be opened. What is in it was granted before.</summary>
    /// <param name="held">Its coins, if the counter waits for them already.</param>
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

    /// <summary>A list of what was granted, until the player has sent it home.</summary>
    /// <param name="rewards">All of them.</param>
    /// <param name="title">A term.</param>
    /// <param name="kind">A <see cref="PopupItemReward"/>.</param>
    /// <param name="held">Their coins, if the counter waits for them already.</param>
    /// <param name="reason">Says what they are for, where that isn't plain.</param>
    /// <param name="isFollowed">Something opens once they are home, and nobody should have begun anything else by then.</param>
    internal IEnumerator<Wait> ShowRewards(
        List<SpecReward> rewards, string title = "Popup_Reward_Title", E_Popup kind = E_Popup.PopupItemReward, HeldRewards? held = null, string reason = "", bool isFollowed = false)
    {
        SetEventSystem(true);
        if (held == null) (held = new()).Hold(rewards);
        bool isHome = false;
        var popup = (PopupItemReward)PopupManager.Instance.Open(kind);
        popup.Init(null, held.CatchUp, () => isHome = true, rewards, title);
        popup.Explain(reason);
        yield return Wait.Until(() => isHome || !popup.Object.IsRunning);
        held.CatchUp();
        if (isFollowed) SetEventSystem(false);
        var landing = new Landing(longest: 3);
        yield return Wait.Until(() => isHome || landing.IsOver);
        GiveBackTouches();
    }
}
