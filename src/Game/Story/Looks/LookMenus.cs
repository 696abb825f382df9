using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Opens the menu of a prop's looks in the lobby.</summary>
static class LookMenus
{
    /// <summary>Opens the menu for the prop of a job. The player can't leave the lobby's home page until the prop is built.</summary>
    /// <param name="isEdtor">Whether the prop is built already, and only changes its look.</param>
    public static void SetProbMenu(this UIManagerLobby lobby, SpecEpisodeJobData data, bool isEdtor)
    {
        EpisodeJobManager.HoldPages(true);
        lobby.SetEventSystem(true);
        Scenes.Find<UIIconSelectMenu>(inactiveToo: true)!.ShowMenu(data, isEdtor);
    }
}
