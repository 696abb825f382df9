using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>After the first levels were skipped.</summary>
public sealed partial class UIManagerLobby
{
    /// <summary>In the record already; the counter shows them when the star has landed.</summary>
    internal void HoldStars()
    {
        StarPanel.autoText = false;
        StarPanel.Show(PlayerDataManager.Star);
    }

    /// <summary>One star flies for all of them, and says how many.</summary>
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

    /// <summary>What the player would have met on the way, once nothing else is in view.</summary>
    IEnumerator<Wait> ShowWhatOpened()
    {
        yield return Show(HomeSteps.Team);
        yield return HandsFree;
        isSkipTutorial = false;
        yield return Show(HomeSteps.FirstCollection);
        yield return Show(HomeSteps.WarmWelcome);
    }
}
