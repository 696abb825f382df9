using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>What the lobby needs from the rooms that the player renovates.</summary>
public interface ILobbyStory
{
    /// <summary>Prepares the room's pictures while the title screen shows.</summary>
    IEnumerator<Wait> Prefetch() { yield break; }

    /// <summary>Makes the room that lies behind the buttons of the home page.</summary>
    Rect BuildRoom() => new Rect();

    /// <summary>The room without anything in front of it, to be shown behind a level.</summary>
    Rect? Backdrop => null;

    /// <summary>Makes the page of all episodes.</summary>
    SceneObject BuildEpisodes() => new Rect();

    /// <summary>Whether the page of all episodes is open at the photo album.</summary>
    bool ShowsAlbum => false;

    /// <summary>Draws the room of the current episode with all that is built in it. Done when it can be seen.</summary>
    Task Open() => Task.CompletedTask;

    /// <summary>
    /// Goes on where the program ended: with a scene that the player hasn't seen to its end,
    /// or with a reward box that was never paid.
    /// </summary>
    void Resume() { }

    /// <summary>Updates the lobby's progress bar and the reward box at its end.</summary>
    void SetLobbyProbSlider() { }

    /// <summary>How many jobs the player's stars pay for.</summary>
    int CheckNoti() => 0;

    bool IsCheckCompleteEpisode() => false;
    void OnCliCkBuildPopup() { }

    /// <summary>Offers the next episode.</summary>
    void OpenNextEpisode() { }
}

/// <summary>What the lobby needs from features that are built on it. Each feature sets its part when the game starts.</summary>
public static class HomeNeeds
{
    sealed class Nobody : ILobbyStory, ILobbyTeam, ILobbyLeague;

    static readonly Nobody nobody = new();

    static HomeNeeds()
    {
        GameLoop.OnReset(Reset);
        Reset();
    }

    public static ILobbyStory Story { get; set; } = null!;
    public static ILobbyTeam Team { get; set; } = null!;
    public static ILobbyLeague League { get; set; } = null!;

    /// <summary>Makes the page on which everything is sold.</summary>
    public static Func<SceneObject> BuildShop { get; set; } = null!;

    /// <summary>Makes the page on which players and teams are ranked.</summary>
    public static Func<LobbyPage> BuildRankings { get; set; } = null!;

    /// <summary>Makes the display of the block collection, above the room.</summary>
    public static Func<Rect> BuildCollection { get; set; } = null!;

    /// <summary>Makes the photo album, which is a tab of the episodes page.</summary>
    public static Func<SceneObject> BuildAlbum { get; set; } = null!;

    /// <summary>
    /// Functions that make the buttons at the sides of the home page, from the top down. Each
    /// button hides while it has nothing to say.
    /// </summary>
    public static List<Func<Rect>> LeftButtons { get; private set; } = null!;
    public static List<Func<Rect>> RightButtons { get; private set; } = null!;

    static void Reset()
    {
        Story = nobody;
        Team = nobody;
        League = nobody;
        BuildShop = BuildAlbum = static () => new Rect();
        BuildRankings = static () => new("Rankings");
        BuildCollection = static () => new Rect();
        LeftButtons = [];
        RightButtons = [];
    }
}
