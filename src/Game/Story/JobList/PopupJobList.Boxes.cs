using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>Pays out a reward box that the player has reached, and lets it fly to the middle of the screen to be opened.</summary>
public sealed partial class PopupJobList
{
    /// <summary>
    /// Gives the player the contents of a box, and removes the box from the pending ones in the same frame. The animation that follows
    /// changes nothing in the player's record.
    /// </summary>
    void PayBox(DueBox box)
    {
        // A new login has closed the list. The box stays pending.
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
        var lobby = UIManagerLobby.Instance;
        // A login may open another lobby before the rewards land. That one goes on by itself.
        lobby.ShowBox(rewards, start, () => { if (lobby.IsAlive()) GoOn(box); });
    }

    static void GoOn(DueBox box)
    {
        UIManagerLobby.Instance.SetEventSystem(true);
        PlayerDataManager.isLockInteration = false;
        if (box.episode == 1 && box.built == FirstBox) AppReviewManager.AskOnce();
        EpisodeJobManager.Instance.PayWhatIsDue();
    }

    /// <summary>
    /// The number of builds that lead to the first box of the first room. That is a good moment to ask for a review of the game.
    /// </summary>
    static int FirstBox => SpecDataManager.Instance.GetEpisodeJobSpecList(1).FindIndex(job => job.reward_group_id != 0) + 1;
}
