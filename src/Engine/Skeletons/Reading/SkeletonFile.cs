using System.Numerics;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;

namespace Velmorra.Engine.Skeletons;

/// <summary>Reads the files of skeletons, which assets/skeletons/README.md describes.</summary>
static class SkeletonFile
{
    /// <summary>The file of the motions that all skeletons can use.</summary>
    const string SharedMotions = "motions";

    static string Folder => Path.Combine(AppFolders.Assets, "skeletons");

    /// <summary>
    /// The names of all skeletons. Their files begin with a capital letter, while files that several skeletons share begin
    /// with a small one.
    /// </summary>
    public static IEnumerable<string> Names =>
        Directory.EnumerateFiles(Folder, "*.json").Select(file => Path.GetFileNameWithoutExtension(file)!).Where(name => char.IsUpper(name[0]));

    public static SkeletonData Read(string name) => Read(name, Sprites.Get);

    /// <summary>Reads a skeleton and finds its pictures by the given function.</summary>
    public static SkeletonData Read(string name, Func<string, Sprite?> pictures) => Parse(name, Text(name), pictures);

    public static SkeletonData Parse(string name, string text, Func<string, Sprite?> pictures)
    {
        var root = JsonPlace.Parse($"{name}.json", text);
        root.Allow("canvas", "parts", "skins", "motions", "poses", "animations", "plays", "light");
        var light = Light(root["light"]);
        var parts = new PartReader(root["parts"], root["canvas"], pictures);
        var skins = new SkinReader(parts);
        skins.Read(root["skins"]);
        var data = new SkeletonData(name, parts.Bones, parts.Slots(skins), skins.All) { Light = light };

        var motions = Open(SharedMotions);
        SkeletonAnimation[] own = [.. new AnimationReader(data, skins, root, motions).ReadAll()];
        var shared = root["plays"].Exists ? Shared(root["plays"]) : default;
        var guests = new AnimationReader(data, skins, shared, motions, isGuest: true).ReadAll();
        data.SetAnimations([.. own, .. guests.ExceptBy(own.Select(animation => animation.Name), animation => animation.Name)]);
        return data;
    }

    static PlaceLight? Light(JsonPlace source)
    {
        if (!source.Exists) return null;
        source.Allow("show", "at", "air");
        var picture = Sprites.Measure(source["show"].Text) ?? throw source["show"].Error("there is no such picture");
        return new(picture, source["at"].Or(Vector2.Zero), source["air"].Or(0));
    }

    /// <summary>Opens a file of animations that many figures play.</summary>
    static JsonPlace Shared(JsonPlace name)
    {
        if (!File.Exists(FileOf(name.Text))) throw name.Error($"there is no file {name.Text}.json");
        var shared = Open(name.Text);
        shared.Allow("motions", "poses", "animations");
        return shared;
    }

    static JsonPlace Open(string name) => JsonPlace.Parse($"{name}.json", Text(name));

    static string Text(string name) => File.ReadAllText(FileOf(name));

    public static string FileOf(string name) => Path.Combine(Folder, $"{name}.json");
}
