using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;

namespace Velmorra.Engine.Skeletons;

/// <summary>Reads what assets/skeletons/README.md describes.</summary>
static class SkeletonFile
{
    /// <summary>The file of the motions that all skeletons can use.</summary>
    const string SharedMotions = "motions";

    static string Folder => Path.Combine(AppFolders.Assets, "skeletons");

    public static IEnumerable<string> Names =>
        Directory.EnumerateFiles(Folder, "*.json").Select(file => Path.GetFileNameWithoutExtension(file)!).Where(name => name != SharedMotions);

    public static SkeletonData Read(string name) => Read(name, Sprites.Get);

    /// <summary>With pictures from elsewhere than usual.</summary>
    public static SkeletonData Read(string name, Func<string, Sprite?> pictures) => Parse(name, Text(name), pictures);

    public static SkeletonData Parse(string name, string text, Func<string, Sprite?> pictures)
    {
        var root = JsonPlace.Parse($"{name}.json", text);
        root.Allow("canvas", "parts", "skins", "motions", "animations");
        var parts = new PartReader(root["parts"], root["canvas"], pictures);
        var skins = new SkinReader(parts);
        skins.Read(root["skins"]);
        var data = new SkeletonData(name, parts.Bones, parts.Slots(skins), skins.All);

        var motions = JsonPlace.Parse($"{SharedMotions}.json", Text(SharedMotions));
        var animations = new AnimationReader(data, skins, root["motions"], motions);
        data.SetAnimations([.. root["animations"].Members.Select(animation => animations.Read(animation.Name, animation.Value))]);
        return data;
    }

    static string Text(string name) => File.ReadAllText(Path.Combine(Folder, $"{name}.json"));
}
