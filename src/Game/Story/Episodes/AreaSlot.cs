using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>
/// The card of an episode, with a picture of the player's own room. Its button continues the episode, or replays how a finished room was
/// built.
/// </summary>
sealed class AreaSlot : Panel
{
    public const float CardHeight = 556;

    readonly Label txtTitle = new(Look.Headline with { Size = 36 }) { Anchors = Anchors.Top, Y = -44, Width = 540, Height = 52 };
    readonly Image episodeBg = new() { Width = RoomPicture.WholeWidth, Height = RoomPicture.WholeHeight };
    readonly Button imgLock;
    readonly CheckBadge goComplete = new(110) { Y = 70 };
    readonly ProgressBar sldProb = new(210, 44) { Y = 60 };
    readonly Button goBtn, showEpisodeBtn;

    public AreaSlot() : base(Look.Frame, 640, CardHeight)
    {
        CatchesTouches = false;
        var padlock = new LockPicture(130);
        imgLock = new(null, 200, 200) { Children = { padlock }, Clicked = padlock.Shake };
        goBtn = new(Look.Green, 210, 92) { Label = { Term = "Lobby_Episodes_Go" }, Y = -40, Clicked = () => UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home) };
        showEpisodeBtn = new(Look.Blue, 220, 92) { Icon = "Icon_Play", Label = { Term = "Lobby_Episodes_Replay" }, Y = -60, Clicked = () => OnClickShowEpisode(episode) };
        Children.Add(txtTitle);
        Children.Add(new Panel(Look.Cream, RoomPicture.WholeWidth + 20, RoomPicture.WholeHeight + 20)
        {
            X = -118, Y = -20, CatchesTouches = false, Children = { episodeBg },
        });
        Children.Add(new Rect(230, 300) { X = 172, Y = -20, Children = { sldProb, goBtn, goComplete, showEpisodeBtn, imgLock } });
    }

    public int episode { get; private set; }

    public void Init(int idx)
    {
        episode = idx;
        txtTitle.Text = EpisodeTexts.Title(idx);
        UpdateSlotSld();
    }

    /// <summary>
    /// Shows whether the episode is locked, in progress or done. An episode is done once the player has moved on to the next one. The last
    /// episode is done once everything in it is built.
    /// </summary>
    public void UpdateSlotSld()
    {
        var jobs = EpisodeJobManager.Instance;
        int current = PlayerDataManager.CurrentEpisode;
        bool isDone = episode < current || episode == current && PlayerDataManager.IsEveryEpisodeComplete();
        bool isLocked = episode > current, isCurrent = !isDone && !isLocked;
        episodeBg.Sprite = RoomPicture.Now(episode);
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
