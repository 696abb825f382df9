using Velmorra.Engine;

namespace Velmorra.Level;

/// <summary>Opens levels, one after another.</summary>
public static class LevelStart
{
    static int level = 1;

    public static void Open(int id)
    {
        level = id;
        if (!Scenes.Exists(LevelScene.Name)) Scenes.Register(LevelScene.Name, scene => LevelScene.Build(scene, level));
        Scenes.Load(LevelScene.Name);
    }
}
