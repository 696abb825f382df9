using System.Globalization;
using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>A row of the job list: a job with its price in stars, or a built prop whose look can be changed.</summary>
public sealed class ItemJob : Panel
{
    public const float RowHeight = 140, RowWidth = 576;

    const float ShrinkSeconds = 0.3f;

    readonly PopupJobList list;
    readonly Group cvsItem = new();
    readonly Image imgCheck = new("Icon_Check", 84, 84) { Color = Color.Hex(0x3fae3c), Anchors = Anchors.Right, X = -100, Active = false };
    readonly Button btnItem;

    public ItemJob(PopupJobList list, SpecEpisodeJobData data, bool isEditor) : base(Look.Cream, RowWidth, RowHeight)
    {
        this.list = list;
        specEpisodeData = data;
        Name = $"Job {data.prob_id}";
        btnItem = isEditor
            ? new(Look.Blue, 150, 92) { Icon = "Icon_Brush", Clicked = Redecorate }
            : new(Look.Green, 150, 92) { Icon = "Icon_Star", Label = { Text = data.star.ToString(CultureInfo.InvariantCulture) }, Clicked = Pay };
        btnItem.Anchors = Anchors.Right;
        btnItem.X = -100;
        Components.Add(cvsItem);
        Children.Add(new Panel(Look.SheetRow, 122, 114)
        {
            Anchors = Anchors.Left, X = 80, CatchesTouches = false,
            Children = { new Image(RoomPicture.Prop(data.episode_id, data.prob_id, RecordedLook(data))) { Width = 104, Height = 104 } },
        });
        Children.Add(new Label(Look.Headline with { Size = 30, Align = TextAlign.Left })
        {
            Text = EpisodeTexts.Prop(data.episode_id, data.prob_id), Anchors = Anchors.Left, Pivot = new(0, 0.5f), X = 152, Width = 232, Height = 100,
        });
        Children.Add(btnItem);
        Children.Add(imgCheck);
        if (!isEditor) ShowWhetherPayable();
    }

    internal Rect PayButton => btnItem;

    public SpecEpisodeJobData specEpisodeData { get; }

    /// <summary>Whether the player has chosen this job. Its row disappears when the list next opens.</summary>
    public bool isSelect { get; private set; }

    /// <summary>Makes the price green if the player has enough stars for the job, otherwise grey.</summary>
    public void ShowWhetherPayable() => btnItem.Skin = PlayerDataManager.Star < specEpisodeData.star ? Look.Grey : Look.Green;

    static int RecordedLook(SpecEpisodeJobData data) =>
        PlayerDataManager.GetEpisodeListData().Find(record => record.episode_id == data.episode_id && record.prop_id == data.prob_id)?.variation ?? 1;

    /// <summary>
    /// Pays the job and starts it. If the player still has to choose a look for its prop, the stars are only taken with that choice.
    /// </summary>
    public void Pay()
    {
        if (list.IsPaying) return;
        list.EndTutorial();
        var job = specEpisodeData;
        if (PlayerDataManager.Star < job.star)
        {
            list.OnPopupClose();
            PopupManager.Instance.Open(E_Popup.PopupNotEnoughStars);
            return;
        }
        if (job is { episode_id: 1, id: 1 }) AppEventManager.SendAppEventFunnel(AppEventManager.FunnelStep.Ep1Task1Cleared);
        UIManagerLobby.Instance.SetEventSystem(false);
        UIManagerLobby.Instance.isPaying = true;
        int built = EpisodeJobManager.Instance.BuiltCount, before = PlayerDataManager.Star;
        list.HoldStars();
        PlayerDataManager.isDialogSkip = false;
        if (!EpisodeRigManager.Instance.HasLooks(job)) EpisodeJobManager.Instance.Pay(job, 0);
        AppEventManager.SendAppEventEpisode_Pass(job.star, built, job.prob_id);
        isSelect = true;
        list.FlyStars(job.star, btnItem, () =>
        {
            // A new login has closed the list while the stars were flying. If the job was already paid, its prop appears without an
            // animation.
            if (!IsRunning)
            {
                UIManagerLobby.Instance.isPaying = false;
                UIManagerLobby.Instance.SetEventSystem(true);
                return;
            }
            list.ShowStars(before - job.star);
            UIManagerLobby.Instance.Run(EndClick());
        });
    }

    /// <summary>
    /// Ticks the job off, closes the list and starts the build. Must run on the lobby, because a closed list stops its routines.
    /// </summary>
    IEnumerator<Wait> EndClick()
    {
        btnItem.ScaleTo(0, ShrinkSeconds).With(Ease.InBack).Unscaled();
        imgCheck.Active = true;
        imgCheck.PopIn(0, ShrinkSeconds).After(ShrinkSeconds / 2).Unscaled();
        yield return Wait.UnscaledSeconds(2 * ShrinkSeconds);
        list.OnPopupClose();
        EpisodeJobManager.Instance.OnClickBtnBuild(specEpisodeData);
    }

    void Redecorate()
    {
        list.OnPopupClose();
        UIManagerLobby.Instance.SetEventSystem(false);
        UIManagerLobby.Instance.SetTweenUi(() => UIManagerLobby.Instance.SetProbMenu(specEpisodeData, isEdtor: true), EpisodeJobManager.OutSeconds);
    }

    public void ShowCanvasAlpha()
    {
        cvsItem.Alpha = 0;
        cvsItem.FadeTo(1, 0.7f).Unscaled();
    }

    /// <summary>Ticks the job off, fades the row out and closes the gap.</summary>
    public Tween HideCanvasAlpha()
    {
        Audio.Play("ep_task_check");
        imgCheck.Active = true;
        imgCheck.Scale = Vector2.Zero;
        return new Sequence()
            .Append(imgCheck.ScaleTo(1, 0.3f).With(Ease.OutBack).After(0.3f).OnStart(() => imgCheck.Scale = new(2)))
            .Append(cvsItem.FadeTo(0, 0.4f).After(0.1f))
            .Append(this.SizeTo(new(RowWidth, 0), 0.2f))
            .Call(() => Destroy())
            .Unscaled();
    }
}
