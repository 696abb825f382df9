using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Plays the scenes that belong to jobs and rooms. Each calls back once, whatever the player does.</summary>
public interface IScenePlayer
{
    /// <summary>Plays a scene before a build. The lobby's bars are hidden, and stay so.</summary>
    void PlayBefore(SpecDialogData first, Action ended) => ended();

    /// <summary>Plays a scene after a build or in a new room. When it ends it is no longer due, and the lobby's bars come back.</summary>
    void Play(DueScene scene, Action ended)
    {
        Dues.Settle(scene);
        UIManagerLobby.Instance.EndTweenUi(ended);
    }

    /// <summary>Plays the scene of something in the room that was tapped.</summary>
    void PlayTouched(int episode, int prop) { }
}

/// <summary>Holds what plays the scenes of the story. As long as nothing has been set, every scene is over at once.</summary>
public static class StoryScenes
{
    sealed class Nobody : IScenePlayer;

    static readonly Nobody nobody = new();

    static StoryScenes() => GameLoop.OnReset(static () => Player = nobody);

    public static IScenePlayer Player { get; set; } = nobody;
}
