using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>The rooms that the player renovates, as the lobby shows them.</summary>
public interface ILobbyStory
{
    /// <summary>Has the room's art drawn while the title shows.</summary>
    IEnumerator<Wait> Prefetch() { yield break; }

    /// <summary>What lies behind the buttons of the home page.</summary>
    Rect BuildRoom() => new Rect();

    /// <summary>The room alone, as it lies behind a level.</summary>
    Rect? Backdrop => null;

    /// <summary>The page of all episodes.</summary>
    SceneObject BuildEpisodes() => new Rect();

    /// <summary>That page is open at the photo album.</summary>
    bool ShowsAlbum => false;

    /// <summary>Draws the room of the current episode with all that is built in it. Done when it can be seen.</summary>
    Task Open() => Task.CompletedTask;

    /// <summary>Goes on where the program ended: with a scene that wasn't heard out, or a box that was never paid.</summary>
    void Resume() { }

    /// <summary>Sets the lobby's bar and the box at its end.</summary>
    void SetLobbyProbSlider() { }

    /// <summary>How many jobs the stars pay for.</summary>
    int CheckNoti() => 0;

    bool IsCheckCompleteEpisode() => false;
    void OnCliCkBuildPopup() { }

    /// <summary>Offers the next episode.</summary>
    void OpenNextEpisode() { }
}

/// <summary>What the lobby asks of the rooms above. Each puts itself here when the game starts.</summary>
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

    /// <summary>The page on which everything is sold.</summary>
    public static Func<SceneObject> BuildShop { get; set; } = null!;

    /// <summary>The page on which players and teams are ranked.</summary>
    public static Func<LobbyPage> BuildRankings { get; set; } = null!;

    /// <summary>What is collected this week, above the room.</summary>
    public static Func<Rect> BuildCollection { get; set; } = null!;

    /// <summary>What the page of all episodes shows beside them.</summary>
    public static Func<SceneObject> BuildAlbum { get; set; } = null!;

    /// <summary>What builds the buttons beside the room, from above. Each hides while it has nothing to say.</summary>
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
