using System.Diagnostics;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Level;

/// <summary>
/// Prepares the pictures of a level while the player still looks at something else. Leaves out blocks that the level doesn't have.
/// </summary>
public static class LevelArt
{
    static readonly string[] common = ["N", "S1", "S2", "S3", "S4"];

    static readonly Template[] popups =
    [
        PopupGameStart.Template, PopupGameNoMove.Template, PopupGameContinue.Template, PopupGameClear.Template,
        PopupIngamePause.Template, PopupGameQuit.Template, PopupIngamePurchaseBooster.Template,
    ];

    /// <summary>The time in each frame that may be spent on preparing pictures.</summary>
    static readonly TimeSpan share = TimeSpan.FromMilliseconds(4);

    /// <summary>Prepares the pictures of a level: a few in each frame, so that the screen goes on moving.</summary>
    public static IEnumerator<Wait> Prefetch(GameJsonData? record)
    {
        if (record == null) yield break;
        var reading = Async.OnWorker(() => Read(record));
        yield return Wait.Until(() => reading.IsCompleted);
        if (reading is not { IsCompletedSuccessfully: true, Result: var map }) yield break;
        if (PlayerDataManager.IsLeagueEnter()) CorvaltonIngameManager.DressForLeague(map);
        var busy = Stopwatch.StartNew();
        foreach (var step in Steps(map, record.id))
        {
            step();
            if (busy.Elapsed < share) continue;
            yield return Wait.NextFrame;
            busy.Restart();
        }
    }

    static MapData Read(GameJsonData record)
    {
        // The first use builds all templates. This happens here, since this code runs on a worker thread.
        _ = LevelTemplates.Container;
        return record.ConvertToData();
    }

    static IEnumerable<Action> Steps(MapData map, int level)
    {
        foreach (var template in Templates(map)) yield return () => _ = template.Prototype;
        foreach (string tile in AutoTile.Tiles) yield return () => AutoTile.Prefetch(map.difficulty, tile);
        // Building the scene requests its pictures, even if nobody enters it.
        yield return () => LevelScene.Build(new SceneObject(), level);
    }

    /// <summary>
    /// The templates of all that a level needs: the blocks, the bits that fly from them, what acts on them, and last the popups.
    /// </summary>
    static IEnumerable<Template> Templates(MapData map)
    {
        var looks = LevelTemplates.Container;
        yield return LevelHud.missionCell;
        var kinds = common.Select(id => new BlockKey(id)).Concat(map.blocks.Cast<SlotsBlockData>().SelectMany(cell => cell.blocks));
        foreach (var kind in kinds.Select(key => key.GetNewBlock()?.GetType()).OfType<Type>().Distinct())
        {
            if (looks.blocks.GetValue(kind) is not { } look) continue;
            yield return look;
            if (look.Prototype.Get<ComponentDictionary>() is not { } parts) continue;
            foreach (var effect in parts.effects.Values) yield return effect;
        }
        foreach (var effect in looks.effects.Values) yield return effect.objResource;
        foreach (var activation in looks.activates.Values) yield return activation.objResource;
        foreach (var popup in popups) yield return popup;
    }
}
