using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>What the lobby shows after the player has skipped the first levels.</summary>
public sealed partial class UIManagerLobby
{
    /// <summary>Keeps the counter as it is until the stars of the skipped levels have landed. Called before the player gets them.</summary>
    internal void HoldStars()
    {
        StarPanel.autoText = false;
        StarPanel.Show(PlayerDataManager.Star);
    }

    /// <summary>
    /// Flies one star for all the skipped levels, with their number beside it. Then introduces the features that those levels open.
    /// </summary>
    internal void ArriveAtSkippedLevel(int stars)
    {
        FlyStar(() =>
        {
            EndTutorial();
            CountStar();
            isSkipTutorial = true;
            RefreshJobNoti();
            Run(ShowWhatOpened());
        });
        PointText.Show(ItemGetTween.Instance.trParentPos, stars, new(0, AboveFlight));
    }

    /// <summary>Introduces the features that the skipped levels open, one after the other.</summary>
    IEnumerator<Wait> ShowWhatOpened()
    {
        yield return Show(HomeSteps.Team);
        yield return HandsFree;
        isSkipTutorial = false;
        yield return Show(HomeSteps.FirstCollection);
        yield return Show(HomeSteps.WarmWelcome);
    }
}
