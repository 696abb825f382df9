using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>What waits for the player besides the level's rewards. Everything is granted and saved before it is shown.</summary>
public sealed partial class UIManagerLobby
{
    const int GiftSeconds = 1800;

    /// <summary>The first level of a talent show brings half an hour of unlimited lives.</summary>
    IEnumerator<Wait> OpenTalentShowStart()
    {
        if (CorvaltonIngameManager.gameEndInfo.firstEnterEvent.Remove(GameEndInfo.EventType.TalentShow)) yield return Run(GetInfinitiHeart(EarnedBy.Talent));
    }

    /// <summary>The game was opened from a reminder, or one was agreed to before the lobby was there.</summary>
    IEnumerator<Wait> InitNotification()
    {
        if (!PlayerDataManager.isShowNotification) yield break;
        PlayerDataManager.isShowNotification = false;
        yield return Run(GetInfinitiHeart(EarnedBy.Notification));
        yield return Run(ShowGifts());
    }

    /// <summary>For a yes to reminders.</summary>
    public void GetNotification()
    {
        PopupManager.Instance.DeleteAllPopup();
        PlayerDataManager.isShowNotification = false;
        Run(GetInfinitiHeart(EarnedBy.Notification));
    }

    IEnumerator<Wait> GetInfinitiHeart(EarnedBy earnedBy)
    {
        List<SpecReward> gift = [new() { item_id = (int)ItemType.LifeUnlimitedSec, reward_count = GiftSeconds }];
        Grant(gift, earnedBy, "RewardByTalent", "0");
        yield return Run(ShowRewards(gift, earnedBy, isTalent: earnedBy == EarnedBy.Talent));
    }

    /// <summary>Gifts from support. They are granted once the server has crossed them off.</summary>
    IEnumerator<Wait> CheckCSItem()
    {
        var notices = PlayerDataManager.noticesList.FindAll(notice => notice.is_read == 0);
        if (notices.Count == 0 || string.IsNullOrEmpty(NetworkManager.token)) yield break;
        var answer = new Landing(longest: 3);
        bool isGranted = false;
        NetworkRequest.RequestNoticeGetItem(() =>
        {
            // The answer may come late, when the player is in a level: then nothing is shown.
            Grant([.. notices.SelectMany(Contents)], EarnedBy.CS, "CS", "CS");
            foreach (var notice in notices) notice.is_read = 1;
            isGranted = true;
            answer.Land();
        }, answer.Land, notices.ConvertAll(notice => notice.id));
        yield return answer.Over;
        if (!isGranted) yield break;
        var gifts = notices.SelectMany(Contents).ToList();
        if (gifts.Count > 0) yield return Run(ShowRewards(gifts, EarnedBy.CS, isCS: true));
        PlayerDataManager.noticesList.RemoveAll(notice => notice.is_read == 1);
    }

    static IEnumerable<SpecReward> Contents(RequestPacket_Notice notice) => (ItemType)notice.item_id == ItemType.RewardBox
        ? SpecDataManager.Instance.GetRewardDataList(notice.item_count)
        : [new() { item_id = notice.item_id, reward_count = notice.item_count }];

    /// <summary>For days of absence.</summary>
    IEnumerator<Wait> OpenComebackPopup()
    {
        if (!ComebackReport.TryTake(out var rewards)) yield break;
        yield return Run(ShowRewards(rewards, EarnedBy.Comeback, kind: E_Popup.PopupComebackReward));
    }

    /// <summary>Once, after a won level.</summary>
    static IEnumerator<Wait> AskForReview()
    {
        if (!isGetStar || SpecDataManager.Instance.GetCurrentAttendanceData() is not { } calendar || calendar.min_level >= PlayerDataManager.Level) yield break;
        var asked = new Landing(longest: 2);
        if (AppReviewManager.AskOnce(asked.Land)) yield return asked.Over;
    }

    static void Grant(List<SpecReward> rewards, EarnedBy earnedBy, string atName, string atDetailName)
    {
        PlayerDataManager.GetSaveItems(rewards, earnedBy, atName, atDetailName);
        PlayerDataManager.SaveUserData(uploadServer: true);
    }

    /// <summary>A list of what was granted, until the player has sent it home.</summary>
    IEnumerator<Wait> ShowRewards(List<SpecReward> rewards, EarnedBy earnedBy, bool isTalent = false, bool isCS = false, bool isPass = false, E_Popup kind = E_Popup.PopupItemReward)
    {
        SetEventSystem(true);
        bool isHome = false;
        var popup = (PopupItemReward)PopupManager.Instance.Open(kind);
        popup.Init(null, null, () => isHome = true, rewards, earnedBy, isTalent: isTalent, isSeaspnPass: isPass, isCS: isCS);
        yield return Wait.Until(() => isHome || !popup.Object.IsRunning);
        var landing = new Landing(longest: 3);
        yield return Wait.Until(() => isHome || landing.IsOver);
    }
}
