using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.UI;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Lobby;

/// <summary>
/// The player comes home from a won level. Its rewards fly to their places, then whatever is due is shown, one thing after the
/// other. Each step runs by itself: one that fails is logged, and the next one follows. Touches go off and on only here.
/// </summary>
public sealed partial class UIManagerLobby
{
    /// <summary>It is still being shown what the level brought, and what else is due.</summary>
    public bool IsComingHome { get; private set; }

    IEnumerator<Wait> ComeHome()
    {
        var won = CorvaltonIngameManager.gameEndInfo;
        EarnedRewards.PayLeftovers(toShow: isGetStar ? won : null);
        foreach (var older in Dues.Of<GameEndInfo>())
            if (older.isBooked && !(isGetStar && older == won)) TakePoints(older);
        foreach (var button in eventButtons) button.CatchUp();
        SeasonInit();
        PlayerDataManager.isLockInteration = isGetStar;
        yield return Run(isGetStar ? ShowWon(won) : PlayerDataManager.isShowNotification ? InitNotification() : ShowWhatWasMissed());
        // A month may have ended meanwhile.
        yield return Run(EndMonth());
        GiveBackTouches();
        IsComingHome = isGetStar = false;
        BeginLessons();
        if (PlayerDataManager.lobbyEnterCount == 1) Run(Greet());
    }

    /// <summary>However a show has ended, the player goes on; but a build that has begun keeps them, from the price on.</summary>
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
        // The curtain opens meanwhile.
        float firstLook = Time.Now + FirstLook;
        yield return Wait.Until(() => !SceneControlManager.Instance.IsChanging && Time.Now >= firstLook);
        yield return Run(GetStar(won));
        yield return Run(GetCollect(won));
        yield return Run(GetEventKey(won));
        GiveBackTouches();
        yield return Run(ShowWhatIsDue(won));
    }

    /// <summary>Not before the player's hands are free.</summary>
    void BeginLessons()
    {
        // A build goes on by itself, and then with whatever else waits.
        if (!isBuilding && !isPaying) HomeNeeds.Story.Resume();
        if (!PopupManager.Instance.IsOpendedPopup() && !isBuilding) InitDialog();
        if (!PopupManager.Instance.IsOpendedPopup() && !isBuilding && !isStartTutorial) Show(HomeSteps.Album);
    }

    /// <summary>One popup after the other, each only if it has something to say.</summary>
    IEnumerator<Wait> ShowWhatIsDue(GameEndInfo won)
    {
        yield return Show(OpenSeasonStartPopup);
        yield return Show(HomeSteps.FirstCollection);
        yield return Show(() => OpenTalentShowStart(won));
        yield return Run(ShowGifts());
    }

    /// <summary>The player has left before all was shown that a win brings. Most of it waits for the next one, but not what counts from now on or ends today.</summary>
    IEnumerator<Wait> ShowWhatWasMissed()
    {
        if (Dues.Of<DayOfWin>().Count == 0) yield break;
        yield return Show(HomeSteps.PassStart);
        yield return Show(HomeSteps.LateAttendance);
    }

    /// <summary>A player who came for a reminder's present begins here.</summary>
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
    /// From one popup the player may go on to another, to a page, a build or the next level: nothing may open above that or above
    /// gifts in flight, and no lesson point at what a build has moved away.
    /// </summary>
    Wait HandsFree => Wait.Until(() => AreHandsFree);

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

    /// <summary>Another record counts now. What the last level earned isn't shown; where it is still due, that record has it.</summary>
    public static void InitResetData() => (isGetStar, lastMonth) = (false, null);
}
