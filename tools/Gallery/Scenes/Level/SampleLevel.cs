using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Level;

namespace Velmorra.Gallery;

/// <summary>A level as somebody plays it who has come that far.</summary>
static class SampleLevel
{
    public static void Build(SceneObject scene, int level, GameJsonData? record = null)
    {
        Enter(level);
        LevelScene.Build(scene, level, record);
    }

    /// <summary>Until its board can be played on.</summary>
    public static Wait Ready => Wait.Until(static () => InGameManager.Instance.SwapAssistant?.isBoardInitialized == true);

    /// <summary>As the lobby does it, where the game's tables are there already.</summary>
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
