using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>The lobby's way to the choice of looks.</summary>
static class LookMenus
{
    /// <summary>The pages stand still until something is built.</summary>
    public static void SetProbMenu(this UIManagerLobby lobby, SpecEpisodeJobData data, bool isEdtor)
    {
        EpisodeJobManager.HoldPages(true);
        lobby.SetEventSystem(true);
        Scenes.Find<UIIconSelectMenu>(inactiveToo: true)!.ShowMenu(data, isEdtor);
    }
}
