using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Events;

/// <summary>
/// The ranking of the player's group in a contest, with the reward of each rank. The player's own row stays in view. Once the contest is
/// over, a panel below tells what the player has won.
/// </summary>
public abstract partial class EventRankPopup : Popup, IUpdate
{
    protected List<SpecRankingEventReward> rankRewards { get; private set; } = [];
    protected List<RankInfo> rankingList { get; private set; } = [];

    /// <summary>The player's rank, from 1; 0 if the player isn't in the list.</summary>
    public int myRankIdx { get; private set; }

    protected bool IsFinished { get; private set; }

    /// <summary>Seconds until the contest ends.</summary>
    protected abstract double TimeLeft { get; }

    /// <summary>The rewards of the player's rank. Most ranks have none.</summary>
    protected List<SpecReward> WonRewards =>
        rankRewards.Find(row => row.ranking == myRankIdx) is { } won ? SpecDataManager.Instance.GetRewardDataList(won.reward_group_id) : [];

    protected RankInfo? MyRow => rankingList.Find(static row => row.uid == PlayerDataManager.UserID);

    protected void Show(List<RankInfo> ranks, bool isFinished)
    {
        (rankingList, IsFinished) = (ranks, isFinished);
        rankRewards = SpecDataManager.Instance.GetRankingEventRewardList(look.Event);
        myRankIdx = MyRow?.rank ?? 0;
        EndContentsCheck();
        dynamicContent.Init(ranks, myRankIdx);
        SetMyRank();
        Update();
        Run(TellPrize());
    }

    public override void OnPopupOpen()
    {
        rewardBubble.Hide();
        AppEventManager.OnPopupOpenCheck();
    }

    public void Update()
    {
        if (!IsFinished && TimeLeft > 0) GameUtils.SetLocalizedTimeFormat(clock.Text, (long)TimeLeft);
        else clock.Text.Term = "Popup_VIPPass_End_Time_Desc";
        CheckMyPos();
    }

    /// <summary>Shows what is in the box that the player has won, without waiting for a tap on the box.</summary>
    IEnumerator<Wait> TellPrize()
    {
        yield return Wait.Seconds(0.6f);
        if (IsFinished) ShowSpeechBubble(pnBottom.imgReward);
    }

    /// <summary>Tells what is in a box, until the next touch. A single gift needs no explanation.</summary>
    internal void ShowSpeechBubble(RankingRewardItem clickedObj)
    {
        if (clickedObj.rewards.Count > 1 && rewardBubble.Show(clickedObj, clickedObj.Height, clickedObj.rewards, "")) view.StopMotion();
    }

    void SetMyRank()
    {
        if (MyRow is { } row) myRank.Init(row, isMine: true);
    }

    /// <summary>Shows the player's row at the edge of the list, while its place in the list is out of view.</summary>
    void CheckMyPos() => pinnedEdge.Active = myRank.Object.Active = myRankIdx > 0 && !dynamicContent.FindItem(myRankIdx - 1);
}
