using System.Globalization;
using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>A box that was reached is paid, and flies into the middle to be opened.</summary>
public sealed partial class PopupJobList
{
    /// <summary>All of it is the player's in the frame in which it is no longer due; what is shown afterwards only shows.</summary>
    void PayBox(DueBox box)
    {
        // Swept away by a new login: the box stays due.
        if (!IsActive) return;
        var rewards = box.GetRewards();
        int grade = rewards.FirstOrDefault()?.grade ?? 1;
        foreach (var reward in rewards)
            PlayerDataManager.GetSaveItem((ItemType)reward.item_id, reward.reward_count, EarnedBy.Default, "RewardByTask",
                string.Create(CultureInfo.InvariantCulture, $"ep{box.episode}_{grade}"));
        Dues.Settle(box);
        if (box.built == DueBox.Episode)
        {
            Dues.Keep(new DueFeast { episode = box.episode });
            MMPConnectManager.Instance.SendEpisodeCompleted(box.episode);
        }
        due = null;
        var marker = markers.Find(one => one.id == box.built) ?? markers[^1];
        var start = ItemGetTween.FromScreen(marker.ToScreen(default));
        OnPopupClose();
        if (box.built == DueBox.Episode) PlayerDataManager.isLockInteration = true;
        UIManagerLobby.Instance.ShowBox(rewards, start, () => GoOn(box));
    }

    static void GoOn(DueBox box)
    {
        UIManagerLobby.Instance.SetEventSystem(true);
        PlayerDataManager.isLockInteration = false;
        if (box.episode == 1 && box.built == FirstBox) AppReviewManager.AskOnce();
        EpisodeJobManager.Instance.PayWhatIsDue();
    }

    /// <summary>The position of the first box of the first room: a good moment to ask for a review.</summary>
    static int FirstBox => SpecDataManager.Instance.GetEpisodeJobSpecList(1).FindIndex(job => job.reward_group_id != 0) + 1;
}
