using Velmorra.Data;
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

    internal void ArriveAtSkippedLevel() => FlyStar(() =>
    {
        EndTutorial();
        CountStar();
        isSkipTutorial = true;
        RefreshJobNoti();
        if (HomeSteps.Team() is { } lesson) Run(lesson);
    });
}
