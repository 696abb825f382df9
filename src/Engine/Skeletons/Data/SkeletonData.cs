using System.Numerics;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;

namespace Velmorra.Engine.Skeletons;

/// <summary>What all copies of a skeleton share, as its file in assets/skeletons tells it.</summary>
public sealed class SkeletonData
{
    static readonly Dictionary<string, SkeletonData> known = [];

    readonly Dictionary<string, SkeletonSkin> skins = [];
    readonly Dictionary<string, SkeletonAnimation> animations = [];

    static SkeletonData() => GameLoop.OnReset(known.Clear);

    internal SkeletonData(string name, BoneData[] bones, SlotData[] slots, IEnumerable<SkeletonSkin> skins)
    {
        Name = name;
        Bones = bones;
        Slots = slots;
        Rest = MeshMaker.Rest(bones);
        foreach (var skin in skins) this.skins.Add(skin.Name, skin);
    }

    public string Name { get; }

    /// <summary>Parents before their children.</summary>
    internal BoneData[] Bones { get; }

    /// <summary>In drawing order, from the back.</summary>
    internal SlotData[] Slots { get; }

    /// <summary>Where each bone is at rest, as seen from the skeleton.</summary>
    internal Matrix3x2[] Rest { get; }

    /// <summary>The light of a room and of all that stands in it; null leaves the art as it was drawn.</summary>
    internal PlaceLight? Light { get; init; }

    /// <summary>The skin that always shows, below any other that is worn.</summary>
    internal SkeletonSkin DefaultSkin => skins[SkeletonSkin.DefaultName];

    /// <summary>All animations in the order of the file.</summary>
    public IReadOnlyList<SkeletonAnimation> Animations { get; private set; } = [];

    /// <summary>The data of a skeleton, read from its file on first use. If the file is damaged, the skeleton is invisible.</summary>
    public static SkeletonData Get(string name)
    {
        if (!known.TryGetValue(name, out var data))
            known[name] = data = Read(name, Sprites.Get);
        return data;
    }

    /// <summary>Reads a skeleton on another thread, so that it is ready before it is needed.</summary>
    public static async Task<SkeletonData> Load(string name)
    {
        if (known.TryGetValue(name, out var data)) return data;
        var pictures = new Dictionary<string, Sprite?>();
        await Async.OnWorker(() => Read(name, picture => pictures[picture] = Sprites.Measure(picture)));
        foreach (string picture in pictures.Keys) pictures[picture] = Sprites.Get(picture);
        data = await Async.OnWorker(() => Read(name, picture => pictures[picture]));
        return known.TryAdd(name, data) ? data : known[name];
    }

    internal static SkeletonData Read(string name, Func<string, Sprite?> pictures)
    {
        try { return SkeletonFile.Read(name, pictures); }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            DamagedFiles.Report(SkeletonFile.FileOf(name), error.Message);
            return new(name, [], [], [new(SkeletonSkin.DefaultName)]);
        }
    }

    /// <summary>
    /// Removes a skeleton from the cache. Objects that show it keep their data. Its pictures leave the memory
    /// with the last of these objects.
    /// </summary>
    public static void LetGo(string name) => known.Remove(name);

    /// <summary>Reads a skeleton from the text of a file.</summary>
    public static SkeletonData Parse(string name, string text) => SkeletonFile.Parse(name, text, Sprites.Get);

    public static IEnumerable<string> Names => SkeletonFile.Names.Order(StringComparer.Ordinal);

    public SkeletonSkin? FindSkin(string name) => skins.GetValueOrDefault(name);
    public SkeletonAnimation? FindAnimation(string name) => animations.GetValueOrDefault(name);

    /// <summary>The index of a slot in the drawing order; -1 if there is none of that name.</summary>
    public int FindSlot(string name) => Array.FindIndex(Slots, slot => slot.Name == name);

    internal void SetAnimations(SkeletonAnimation[] all)
    {
        Animations = all;
        foreach (var animation in all) animations.Add(animation.Name, animation);
    }
}
