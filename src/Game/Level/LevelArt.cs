using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Velmorra.Level;

/// <summary>Has the art of a level drawn while there is still something else to look at. Nothing of other levels is loaded.</summary>
public static class LevelArt
{
    static readonly string[] common = ["N", "S1", "S2", "S3", "S4"];
    static readonly Skin[] skins = [Look.Cream, Look.PinkRibbon, Look.Blue, Look.Orange, Look.GreenBadge];

    public static void Prefetch(int level)
    {
        if (MapDataLoader.Load(level)?.ConvertToData() is not { } map) return;
        // Whatever is built asks for its pictures: a scene that nobody enters will do.
        LevelScene.Build(new SceneObject(), level);
        var looks = BoardTemplates.Container;
        foreach (var effect in looks.effects.Values) _ = effect.objResource.Prototype;
        foreach (var activation in looks.activates.Values) _ = activation.objResource.Prototype;
        foreach (var cell in map.blocks)
            foreach (var key in cell.blocks) Show(looks, key);
        foreach (string always in common) Show(looks, new(always));
        foreach (var skin in skins) _ = skin.Sprite;
        _ = LevelHud.missionCell.Prototype;
        AutoTile.Prefetch(map.difficulty);
    }

    /// <summary>The block itself and the bits that fly from it.</summary>
    static void Show(ObjectContainer looks, BlockKey key)
    {
        if (looks.GetVisual(key.GetNewBlock())?.Entity is not { } parts) return;
        foreach (var effect in parts.effects.Values) _ = effect.Prototype;
    }
}
