using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>The card of an episode: the one to go on with, one to come, or one to look back at.</summary>
sealed class AreaSlot : Panel
{
    public const float CardHeight = 540;

    readonly Label txtTitle = new(Look.Headline with { Size = 36 }) { Anchors = Anchors.Top, Y = -44, Width = 540, Height = 52 };
    readonly Image episodeBg = new() { Width = RoomPicture.CardWidth, Height = RoomPicture.CardHeight };
    readonly Button imgLock;
    readonly CheckBadge goComplete = new(92) { Anchors = Anchors.TopRight, X = -12, Y = -12 };
    readonly ProgressBar sldProb = new(300, 44) { X = -100 };
    readonly Button goBtn, showEpisodeBtn;

    public AreaSlot() : base(Look.Frame, 600, CardHeight)
    {
        CatchesTouches = false;
        var padlock = new LockPicture(130);
        imgLock = new(null, RoomPicture.CardWidth, RoomPicture.CardHeight) { Children = { padlock }, Clicked = padlock.Shake };
        goBtn = new(Look.Green, 180, 84) { Label = { Term = "Lobby_Episodes_Go" }, X = 160, Clicked = () => UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home) };
        showEpisodeBtn = new(Look.Blue, 260, 84) { Icon = "Icon_Play", Label = { Term = "Lobby_Episodes_Replay" }, Clicked = () => OnClickShowEpisode(episode) };
        Children.Add(txtTitle);
        Children.Add(new Panel(Look.Cream, RoomPicture.CardWidth + 20, RoomPicture.CardHeight + 20)
        {
            Y = 6, CatchesTouches = false, Children = { episodeBg, imgLock, goComplete },
        });
        Children.Add(new Rect(560, 90) { Anchors = Anchors.Bottom, Y = 56, Children = { sldProb, goBtn, showEpisodeBtn } });
    }

    public int episode { get; private set; }

    public void Init(int idx)
    {
        episode = idx;
        txtTitle.Text = EpisodeTexts.Title(idx);
        UpdateSlotSld();
    }

    /// <summary>Also as the last room is finished, after which none comes.</summary>
    public void UpdateSlotSld()
    {
        var jobs = EpisodeJobManager.Instance;
        int current = PlayerDataManager.CurrentEpisode;
        bool isDone = episode < current || episode == current && PlayerDataManager.IsEveryEpisodeComplete();
        bool isLocked = episode > current, isCurrent = !isDone && !isLocked;
        episodeBg.Sprite = RoomPicture.Card(episode, isDone);
        (episodeBg.Effect, episodeBg.EffectAmount) = (isLocked ? Effect.Grey : Effect.None, 1);
        imgLock.Active = isLocked;
        goComplete.Active = showEpisodeBtn.Active = isDone;
        sldProb.Active = goBtn.Active = isCurrent;
        if (isCurrent) sldProb.Show(Math.Min(jobs.BuiltCount, jobs.maxProbCount), jobs.maxProbCount);
    }

    static void OnClickShowEpisode(int idx)
    {
        AppEventManager.SendAppEventEpisode_View(idx);
        ((PopupEpisodeAnimation)PopupManager.Instance.Open(E_Popup.PopupEpisodeAnimation)).Init(idx).Forget();
    }
}
