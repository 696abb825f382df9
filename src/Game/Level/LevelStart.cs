using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>Opens levels, and remembers how far the player has come.</summary>
public static class LevelStart
{
    const string ReachedKey = "LevelReached";

    public static int Reached => Existing(Preferences.GetInt(ReachedKey, PlayerDataManager.Level));

    public static bool IsLast(int id) => Existing(id + 1) != id + 1;

    /// <summary>After the last level it begins again with the first.</summary>
    static int Existing(int id) => SpecDataManager.Instance.GetCommonMapData(id) == null ? 1 : id;

    /// <summary>In the place of the lobby.</summary>
    public static void BuildReached(SceneObject scene) => LevelScene.Build(scene, Reached);

    public static void Open(int id)
    {
        int level = Existing(id);
        Scenes.Register(nameof(E_SCENE.Game), scene => LevelScene.Build(scene, level));
        SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Game, LoadingType.Dissolve, 0, 0);
    }

    public static void Complete(int id)
    {
        PlayerDataManager.LevelClear(id);
        PlayerDataManager.SaveUserData(uploadServer: true);
        if (id < Reached) return;
        Preferences.SetInt(ReachedKey, id + 1);
        Preferences.FlushInBackground();
    }
}
