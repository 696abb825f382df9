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

/// <summary>A job with its price, or a built prop that can take another look.</summary>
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

    /// <summary>Paid: when the list opens again, the row leaves it.</summary>
    public bool isSelect { get; private set; }

    /// <summary>Green is what the stars are enough for. The others tell where stars come from.</summary>
    public void ShowWhetherPayable() => btnItem.Skin = PlayerDataManager.Star < specEpisodeData.star ? Look.Grey : Look.Green;

    static int RecordedLook(SpecEpisodeJobData data) =>
        PlayerDataManager.GetEpisodeListData().Find(record => record.episode_id == data.episode_id && record.prop_id == data.prob_id)?.variation ?? 1;

    /// <summary>A job whose look is still to be picked is paid with that.</summary>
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
            // A new login has swept the list away: what is paid stands in the room.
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

    /// <summary>The lobby sees it through, since the list closes.</summary>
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

    /// <summary>Ticked off, it fades and makes room.</summary>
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
