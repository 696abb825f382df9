/*
 * Builds a level scene after making sure of what it needs: the design tables, a player and the
 * popup templates.
 */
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
        if (SpecDataManager.Instance.specData.option == null) SpecDataManager.Instance.LoadLocalSpecData();
        // A player who is already logged in is kept, whatever level they have reached.
        if (PlayerDataManager.userData == null) SamplePlayer.Enter(new() { gid = level, coin = 1250, life = 5 });
        Assets.Add(PopupTemplates.List());
        LevelScene.Build(scene, level, record);
    }
}
