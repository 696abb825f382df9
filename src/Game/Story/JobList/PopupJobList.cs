using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>
/// What can be built next, and what is built and can take another look. It pays the boxes that the player has reached. Its
/// rows outlive its closing, so that a paid one is seen to leave.
/// </summary>
public sealed partial class PopupJobList : Popup
{
    const float LeaveSeconds = 1.4f;

    readonly List<ItemJob> listItemJob = [], listEditorItemJob = [];
    (int Episode, int Player) rowsOf;
    DueBox? due;

    /// <summary>A box is being paid: nothing can be bought.</summary>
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
        // Below all others: none of them moves while a finger is on its way to it.
        foreach (var gone in paid)
        {
            gone.SiblingIndex = int.MaxValue;
            gone.HideCanvasAlpha();
        }
        ShowGoal(paid.Count > 0 ? LeaveSeconds : 0);

        // Also a paid one may be: a new login can end the choice of its look.
        bool IsOpen(ItemJob row) => data.Exists(job => job.prob_id == row.specEpisodeData.prob_id);
    }

    /// <summary>Once the place below the jobs is free. It is a lower one below a second job.</summary>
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

    /// <summary>At once, or it would still stand in the way of the new ones.</summary>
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

    /// <summary>Paid stars are still on their way.</summary>
    public void HoldStars() => stars.Get<StarPanel>()!.autoText = false;

    /// <summary>One after the other, from the counter into the row.</summary>
    internal void FlyStars(int count, Rect target, Action landed) => ItemGetTween.Instance.ShowGetItemffect(new()
    {
        Kind = ShowGetItemType.Parabola, Reward = ItemType.Star, Amount = count, From = ItemGetTween.FromScreen(stars.Picture.ToScreen(default)), Target = target,
        StartScale = 0.5f, EndScale = 0.4f, Flutters = true, Pops = true, Done = landed,
    });

    public void ShowStars(int count)
    {
        var counter = stars.Get<StarPanel>()!;
        counter.autoText = true;
        counter.Show(count);
    }
}
