using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>
/// The list of jobs: what can be built next, and built props whose look can be changed. It also pays out the reward boxes that the player
/// has reached. A closed list keeps its rows, so that the player sees the paid ones leave at the next opening.
/// </summary>
public sealed partial class PopupJobList : Popup
{
    const float LeaveSeconds = 1.4f;

    readonly List<ItemJob> listItemJob = [], listEditorItemJob = [];
    (int Episode, int Player) rowsOf;
    DueBox? due;

    /// <summary>Whether a reward box is being paid out. Until that is over no job can be paid.</summary>
    public bool IsPaying => due != null;

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    /// <param name="data">What can be built now.</param>
    /// <param name="due">The box to pay, if that is why the list opens.</param>
    public void InitData(List<SpecEpisodeJobData> data, DueBox? due)
    {
        this.due = due;
        EndTutorial();
        int episode = PlayerDataManager.CurrentEpisode;
        ((PopupFrame)Object).Title.Text = EpisodeTexts.Title(episode);
        ShowStars(PlayerDataManager.Star);
        if (rowsOf != (episode, PlayerDataManager.UserID)) Clear(listItemJob);
        rowsOf = (episode, PlayerDataManager.UserID);
        FillJobs(data);
        FillLooks(episode);
        OnCilckBtnJob(0);
    }

    void FillJobs(List<SpecEpisodeJobData> data)
    {
        var paid = listItemJob.FindAll(row => row.isSelect && !IsOpen(row));
        foreach (var gone in listItemJob.FindAll(row => row.isSelect || !IsOpen(row)))
        {
            listItemJob.Remove(gone);
            if (!paid.Contains(gone)) Remove(gone);
        }
        foreach (var row in listItemJob) row.ShowWhetherPayable();
        foreach (var job in data)
        {
            if (job.prob_variation_job != 1 || listItemJob.Exists(row => row.specEpisodeData.prob_id == job.prob_id)) continue;
            var row = new ItemJob(this, job, isEditor: false);
            listItemJob.Add(row);
            pages[0].Content.Children.Add(row);
            row.ShowCanvasAlpha();
        }
        // Paid rows move to the end before they leave. Otherwise the other rows would shift while the player reaches for one.
        foreach (var gone in paid)
        {
            gone.SiblingIndex = int.MaxValue;
            gone.HideCanvasAlpha();
        }
        ShowGoal(paid.Count > 0 ? LeaveSeconds : 0);

        // Whether the job can still be done. This can be true even for a chosen job, if a new login has interrupted the choice of its look.
        bool IsOpen(ItemJob row) => data.Exists(job => job.prob_id == row.specEpisodeData.prob_id);
    }

    /// <summary>
    /// If only one or two jobs are left, shows a picture of the finished room below them. Waits until a paid row has left the list.
    /// </summary>
    void ShowGoal(float delay)
    {
        goal.Active = listItemJob.Count is 1 or 2;
        if (!goal.Active) return;
        float scale = listItemJob.Count == 1 ? 1 : 0.59f;
        goalFrame.Scale = new(scale);
        goalFrame.Y = goalWords.Y = (scale - 1) * goalFrame.Height / 2;
        goalPicture.Sprite = RoomPicture.WholeDone(PlayerDataManager.CurrentEpisode, goalPicture.Width * scale);
        Tweens.KillAll(goalGroup);
        goalGroup.Alpha = 0;
        goalGroup.FadeTo(1, 0.7f).After(delay).Unscaled();
    }

    void FillLooks(int episode)
    {
        Clear(listEditorItemJob);
        foreach (var record in EpisodeJobManager.Instance.listProbInfodData)
        {
            if (!RoomNames.IsVisible(record.prop_id) || SpecDataManager.Instance.GetEpisodeJobSpec(episode, record.prop_id) is not { } job) continue;
            if (!EpisodeRigManager.Instance.HasLooks(job)) continue;
            var row = new ItemJob(this, job, isEditor: true);
            listEditorItemJob.Add(row);
            pages[1].Content.Children.Add(row);
        }
        txtNotProb.Active = listEditorItemJob.Count == 0;
    }

    static void Clear(List<ItemJob> rows)
    {
        rows.ForEach(Remove);
        rows.Clear();
    }

    /// <summary>Removes a row. Also hides it, because a removed row takes up room until the end of the frame.</summary>
    static void Remove(ItemJob row)
    {
        row.Active = false;
        row.Destroy();
    }

    public void OnCilckBtnJob(int idx)
    {
        tabs.Select(idx);
        for (int i = 0; i < pages.Length; i++) pages[i].Active = i == idx;
        pages[idx].VerticalPosition = 1;
    }

    void OnClickInfo() => ((PopupJopListInfo)PopupManager.Instance.Open(E_Popup.PopupJopListInfo, isCanOverlay: true, isOverlay: true)).Init(null);

    /// <summary>Keeps the counter of stars as it is while paid stars are still flying to their job.</summary>
    public void HoldStars() => stars.Get<StarPanel>()!.autoText = false;

    /// <summary>Lets stars fly one after the other from the counter to the row of a job.</summary>
    internal void FlyStars(int count, Rect target, Action landed) => ItemGetTween.Instance.ShowGetItemffect(new()
    {
        Kind = ShowGetItemType.Parabola, Reward = ItemType.Star, Amount = count,
        From = ItemGetTween.FromScreen(stars.Picture.ToScreen(default)), Target = target,
        StartScale = 0.5f, EndScale = 0.4f, Flutters = true, Pops = true, Done = landed,
    });

    public void ShowStars(int count)
    {
        var counter = stars.Get<StarPanel>()!;
        counter.autoText = true;
        counter.Show(count);
    }
}
