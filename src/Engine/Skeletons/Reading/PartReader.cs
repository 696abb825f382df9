/*
 * Builds the bones and parts of a skeleton from JSON in the constructor, and the slots later.
 * AddBone numbers a bone only after its parent, so parents stand before their children in Bones,
 * which Skeleton.Pose relies on. Parts keep the order of the source, so the index of a part and
 * its bone number can differ. SkinReader works on the finished parts, picks those that get a slot,
 * and is then handed to Slots.
 */
using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>
/// Reads the parts of a skeleton, which stand in drawing order. Each is a bone, and a slot too if anything can
/// be seen or touched there.
/// </summary>
sealed class PartReader
{
    public sealed record Part(string Name, JsonPlace Source, int Bone, Vector2 Pivot, string Shown);

    static readonly Vector2 middle = new(0.5f);

    readonly Dictionary<string, int> boneNumbers = [];
    readonly List<BoneData> bones = [];
    readonly Vector2 canvas;
    readonly Func<string, Sprite?> pictures;

    public PartReader(JsonPlace source, JsonPlace canvas, Func<string, Sprite?> pictures)
    {
        this.canvas = canvas.Or(Vector2.Zero);
        this.pictures = pictures;
        foreach (var (name, part) in source.Members) part.Allow("in", "at", "turn", "scale", "pivot", "show", "tint", "alpha", "glow");
        foreach (var (name, _) in source.Members) AddBone(source, name, []);
        // Comes after the loop above, because Read looks up the number of each part's bone.
        All = [.. source.Members.Select(member => Read(member.Name, member.Value))];
        Bones = [.. bones];
    }

    public Part[] All { get; }
    public BoneData[] Bones { get; }

    public Sprite FindPicture(string name, JsonPlace source) => pictures(name) ?? throw source.Error($"there is no picture {name}");

    public int FindBone(string name) => boneNumbers.GetValueOrDefault(name, -1);

    /// <summary>Creates the slots. Call this after the skins are read, since only parts that can show something get a slot.</summary>
    public SlotData[] Slots(SkinReader skins) =>
        [.. skins.Slots.Select(part => new SlotData(part.Name, part.Bone, part.Shown, Tint(part.Source), Look(part.Source)))];

    int AddBone(JsonPlace source, string name, List<string> below)
    {
        if (boneNumbers.TryGetValue(name, out int number)) return number;
        var part = source[name];
        // The list holds the parts that still wait for their parent. They have no number yet, so
        // the lookup above misses them: with a in b and b in a, the second visit to a ends here
        // instead of recursing forever.
        if (below.Contains(name)) throw part["in"].Error("a part cannot hang in itself");
        int parent = -1;
        if (part["in"].Exists)
        {
            string outer = part["in"].Text;
            if (!source[outer].Exists) throw part["in"].Error($"there is no part {outer}");
            parent = AddBone(source, outer, [.. below, name]);
        }
        // Pivots are fractions of the canvas. A bone lies at "at" plus the distance from its
        // parent's pivot to its own, or from the middle of the canvas if it has no parent. On a
        // canvas 300 high, a root with pivot y 0 and no "at" gets y = 300 * (0 - 0.5) = -150.
        var place = part["at"].Or(Vector2.Zero) + canvas * (Pivot(part) - (parent < 0 ? middle : Pivot(source[part["in"].Text])));
        // A list gives x and y separately; a single number counts for both, and a missing one
        // means 1.
        var scale = part["scale"] switch { { IsList: true } list => list.Pair, var one => new Vector2(one.Or(1)) };
        bones.Add(new(name, parent, new(place.X, place.Y, part["turn"].Or(0), scale.X, scale.Y)));
        return boneNumbers[name] = bones.Count - 1;
    }

    Part Read(string name, JsonPlace part) => new(name, part, boneNumbers[name],
        Pivot(part), part["show"].Exists ? part["show"].Text : name);

    static Vector2 Pivot(JsonPlace part) => part["pivot"].Or(middle);

    /// <summary>
    /// The alpha of the tint colour is replaced by "alpha", or by 1 if that is absent.
    /// </summary>
    static Color Tint(JsonPlace part) => (part["tint"].Exists ? part["tint"].Color : Color.White) with { A = part["alpha"].Or(1) };

    static Blend Look(JsonPlace part) => part["glow"].Or(0) != 0 ? Blend.Additive : Blend.Normal;
}
