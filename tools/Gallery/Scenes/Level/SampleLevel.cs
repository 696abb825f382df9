using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Level;

namespace Velmorra.Gallery;

/// <summary>Builds a level for a sample player who has just reached it.</summary>
static class SampleLevel
{
    public static void Build(SceneObject scene, int level, GameJsonData? record = null)
    {
        Enter(level);
        LevelScene.Build(scene, level, record);
    }

    /// <summary>Waits until the level's board can be played on.</summary>
    public static Wait Ready => Wait.Until(static () => InGameManager.Instance.SwapAssistant?.isBoardInitialized == true);

    /// <summary>Loads the level's art beforehand, as the lobby does. Also reads the game's tables, which the lobby has by then.</summary>
    public static IEnumerator<Wait> Prefetch(int level)
    {
        Enter(level);
        return LevelArt.Prefetch(SpecDataManager.Instance.GetCommonMapData(level));
    }

    static void Enter(int level)
    {
        SamplePlayer.ReadTables();
        if (PlayerDataManager.userData == null) SamplePlayer.Enter(new() { gid = level, coin = 1250, life = 5 });
        Assets.Add(PopupTemplates.List());
    }
}
