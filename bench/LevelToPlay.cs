using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Framework;
using Velmorra.Gallery;
using Velmorra.Level;

namespace Velmorra.Bench;

/// <summary>
/// How long a player waits from the press on "Play" to the first move, in game time: all animations count, but not the loading of
/// pictures.
/// </summary>
static class LevelToPlay
{
    const int Longest = 60 * 60;

    public static void Measure()
    {
        GalleryScene.Find("lobby/home").Enter();
        Scenes.Register(nameof(E_SCENE.Game), LevelScene.Build);
        Play(300);
        PopupGameStart.Open();
        Play(60);
        PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<GameStartPanel>()!.OnClickGameStart();
        float pressed = Time.Now;
        for (int i = 0; i < Longest && !CanMove; i++) Play(1);
        Figures.Tell("level.to_play_s", Time.Now - pressed);
        GameLoop.Reset();
    }

    static bool CanMove => CorvaltonIngameManager.Current is { state: InGameManager.GameState.Play, SwapAssistant.isBoardInitialized: true }
        && BoardManager.Instance is { isInputLock: false, inputHolders.Count: 0 } && BoardManager.Instance.IsBoardStable();

    static void Play(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            GameLoop.Step();
            Sprites.WaitUntilReady();
        }
    }
}
