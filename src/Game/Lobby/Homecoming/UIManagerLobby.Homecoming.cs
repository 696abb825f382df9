using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.UI;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Lobby;

/// <summary>
/// What the lobby shows when it opens. After a won level its rewards fly to their places, then whatever is due is shown, one thing
/// after the other. Each step is a routine of its own: if one fails, that is logged, and the next one follows.
/// </summary>
public sealed partial class UIManagerLobby
{
    /// <summary>Whether the lobby is still showing what the level brought, and what else is due.</summary>
    public bool IsComingHome { get; private set; }

    IEnumerator<Wait> ComeHome()
    {
        var won = CorvaltonIngameManager.gameEndInfo;
        EarnedRewards.PayLeftovers(toShow: isGetStar ? won : null);
        foreach (var older in Dues.Of<GameEndInfo>())
            if (older.isBooked && !(isGetStar && older == won)) TakePoints(older);
        // If the server missed that the present was paid, it hears so now. After some days without a win, the present would seem to be due again.
        if (!ComebackReport.IsDue) ComebackReport.TryTake(out _);
        foreach (var button in eventButtons) button.CatchUp();
        SeasonInit();
        PlayerDataManager.isLockInteration = isGetStar;
        yield return Run(isGetStar ? ShowWon(won) : PlayerDataManager.isShowNotification ? InitNotification() : ShowWhatWasMissed());
        // A month of the pass may have ended since the lobby opened.
        yield return Run(EndMonth());
        GiveBackTouches();
        IsComingHome = isGetStar = false;
        BeginLessons();
        if (PlayerDataManager.lobbyEnterCount == 1) Run(Greet());
    }

    /// <summary>Turns touches on again after something was shown, unless a job is being paid or built.</summary>
    void GiveBackTouches()
    {
        if (isBuilding || isPaying) return;
        SetEventSystem(true);
        PlayerDataManager.isLockInteration = false;
    }

    IEnumerator<Wait> ShowWon(GameEndInfo won)
    {
        SetEventSystem(false);
        if (!won.isLeague) HoldStar();
        // The loading screen opens during this time.
        float firstLook = Time.Now + FirstLook;
        yield return Wait.Until(() => !SceneControlManager.Instance.IsChanging && Time.Now >= firstLook);
        yield return Run(GetStar(won));
        yield return Run(GetCollect(won));
        yield return Run(GetEventKey(won));
        GiveBackTouches();
        yield return Run(ShowWhatIsDue(won));
    }

    /// <summary>Goes on with the story, and begins the lesson that is due. Neither starts over a popup or during a build.</summary>
    void BeginLessons()
    {
        // After a build the story continues by itself.
        if (!isBuilding && !isPaying) HomeNeeds.Story.Resume();
        if (!PopupManager.Instance.IsOpendedPopup() && !isBuilding) InitDialog();
        if (!PopupManager.Instance.IsOpendedPopup() && !isBuilding && !isStartTutorial) Show(HomeSteps.Album);
    }

    /// <summary>Shows what is due after a won level: one popup after the other, each only if it has something to say.</summary>
    IEnumerator<Wait> ShowWhatIsDue(GameEndInfo won)
    {
        yield return Show(OpenSeasonStartPopup);
        yield return Show(HomeSteps.FirstCollection);
        yield return Show(() => OpenTalentShowStart(won));
        yield return Run(ShowGifts());
    }

    /// <summary>
    /// Shows what can't wait for the next win, if the player left the game before seeing it: the introduction of the monthly pass, and the
    /// daily gift.
    /// </summary>
    IEnumerator<Wait> ShowWhatWasMissed()
    {
        if (Dues.Of<DayOfWin>().Count == 0) yield break;
        yield return Show(HomeSteps.PassStart);
        yield return Show(HomeSteps.LateAttendance);
    }

    /// <summary>Shows the presents, offers and new events that are due.</summary>
    IEnumerator<Wait> ShowGifts()
    {
        yield return Show(CheckCSItem);
        yield return Show(OpenComebackPopup);
        yield return HandsFree;
        if (HomeSteps.Attendance() is { } attendance)
        {
            yield return Run(attendance);
            yield break;
        }
        yield return Run(AskForReview());
        yield return Show(HomeSteps.Offers);
        yield return HandsFree;
        if (HomeSteps.LeagueStart() is { } league) yield return Run(league);
        else yield return Show(HomeSteps.FirstCookie);
    }

    /// <summary>
    /// Waits until the player is on the home page, without a popup, lesson, build or scene change. Otherwise something could open above
    /// what the player is doing.
    /// </summary>
    internal Wait HandsFree => Wait.Until(() => AreHandsFree);

    bool AreHandsFree => mnScroll.CurrentTabIndex == ScrollManager.Home && !isBuilding && HasInput && !isStartTutorial
        && !PopupManager.Instance.IsOpendedPopup() && !SceneControlManager.Instance.IsChanging;

    Engine.Routine Show(HomeSteps.Step step)
    {
        return Run(Ask());

        IEnumerator<Wait> Ask()
        {
            yield return HandsFree;
            if (step() is not { } shown) yield break;
            yield return Run(shown);
            GiveBackTouches();
        }
    }

    /// <summary>
    /// Forgets which rewards the lobby was going to show, since the game has switched to another record of the player. That record has its
    /// own list of pending rewards.
    /// </summary>
    public static void InitResetData() => (isGetStar, lastMonth) = (false, null);
}
