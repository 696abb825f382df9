using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>The ways into a level and out of it.</summary>
public static class LevelStart
{
    static LevelStart() => GameLoop.OnReset(static () => IsJustCleared = false);

    /// <summary>The player comes from a cleared level, whose rewards nobody has shown yet.</summary>
    public static bool IsJustCleared { get; set; }

    public static void Open(int level)
    {
        IsJustCleared = false;
        Scenes.Register(nameof(E_SCENE.Game), scene => LevelScene.Build(scene, level));
        SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Game, LoadingType.Dissolve, 0, 0);
    }

    public static void Leave() => SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Dissolve, 0, 0);

    /// <summary>The next number and a star, saved in one frame.</summary>
    public static void Complete(int level)
    {
        IsJustCleared = true;
        PlayerDataManager.LevelClear(level);
        PlayerDataManager.GainStar(1, EarnedBy.LevelClear);
        PlayerDataManager.SaveUserData(uploadServer: true);
    }
}
