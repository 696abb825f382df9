using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Plays the scenes that belong to jobs and rooms. Each calls back once, whatever the player does.</summary>
public interface IScenePlayer
{
    /// <summary>Before a build: the bars are out, and stay there.</summary>
    void PlayBefore(SpecDialogData first, Action ended) => ended();

    /// <summary>After a build, or in a new room: it is settled in the frame of its end, with which the bars come back.</summary>
    void Play(DueScene scene, Action ended)
    {
        Dues.Settle(scene);
        UIManagerLobby.Instance.EndTweenUi(ended);
    }

    /// <summary>Something in the room was tapped that has a scene of its own.</summary>
    void PlayTouched(int episode, int prop) { }
}

/// <summary>Whoever plays the scenes puts itself here. Until then every scene is over at once.</summary>
public static class StoryScenes
{
    sealed class Nobody : IScenePlayer;

    static readonly Nobody nobody = new();

    static StoryScenes() => GameLoop.OnReset(static () => Player = nobody);

    public static IScenePlayer Player { get; set; } = nobody;
}
