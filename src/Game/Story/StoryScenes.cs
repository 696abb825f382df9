using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Plays the scenes that belong to jobs and rooms. Their callbacks come exactly once, whatever the player does.</summary>
public interface IScenePlayer
{
    /// <summary>Plays a scene before a build. The lobby's bars are hidden, and stay hidden afterwards.</summary>
    void PlayBefore(SpecDialogData first, Action ended) => ended();

    /// <summary>
    /// Plays a scene after a build or in a new room. At its end, the scene is no longer pending. The lobby's bars come back, unless another
    /// scene follows.
    /// </summary>
    void Play(DueScene scene, Action ended)
    {
        Dues.Settle(scene);
        UIManagerLobby.Instance.EndTweenUi(ended);
    }

    /// <summary>Plays the scene of something in the room that was tapped.</summary>
    void PlayTouched(int episode, int prop) { }
}

/// <summary>Gives access to the code that plays scenes of the story. Until that code is registered, every scene ends at once.</summary>
public static class StoryScenes
{
    sealed class Nobody : IScenePlayer;

    static readonly Nobody nobody = new();

    static StoryScenes() => GameLoop.OnReset(static () => Player = nobody);

    public static IScenePlayer Player { get; set; } = nobody;
}
