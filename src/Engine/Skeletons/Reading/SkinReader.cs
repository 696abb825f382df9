using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>
/// Skins name what their parts show: "sofa": "Sofa_Red", or for one of several pictures "eyes/Closed": "Girl_EyesClosed".
/// What a part shows without being in any skin is a sprite of that name, there with every skin.
/// </summary>
sealed class SkinReader
{
    readonly PartReader parts;
    readonly SkeletonSkin everywhere = new(SkeletonSkin.DefaultName);
    readonly List<SkeletonSkin> skins = [];
    readonly List<PartReader.Part> slots = [];
    readonly HashSet<(int Slot, string Name)> inSkins = [];

    public SkinReader(PartReader parts)
    {
        this.parts = parts;
        skins.Add(everywhere);
    }

    public IEnumerable<SkeletonSkin> All => skins;

    /// <summary>The parts that can be seen or touched, in drawing order.</summary>
    public IReadOnlyList<PartReader.Part> Slots => slots;

    public void Read(JsonPlace source)
    {
        var named = source.Members.SelectMany(skin => skin.Value.Members).Select(member => PartOf(member.Name)).ToHashSet();
        slots.AddRange(parts.All.Where(part => part.Source["show"].Exists || named.Contains(part.Name)));
        foreach (var (name, members) in source.Members)
        {
            var skin = name == SkeletonSkin.DefaultName ? everywhere : new SkeletonSkin(name);
            if (skin != everywhere) skins.Add(skin);
            foreach (var (key, value) in members.Members)
            {
                int slot = slots.FindIndex(part => part.Name == PartOf(key));
                if (slot < 0) throw value.Error("there is no such part");
                string shown = key.Contains('/') ? key[(key.IndexOf('/') + 1)..] : slots[slot].Shown;
                skin.Add(slot, shown, Attach(slots[slot], value));
                inSkins.Add((slot, shown));
            }
        }
        for (int i = 0; i < slots.Count; i++)
            if (slots[i].Source["show"].Exists) Provide(i, slots[i].Shown, slots[i].Source["show"]);
    }

    /// <summary>Makes sure that a slot can show a name.</summary>
    public void Provide(int slot, string name, JsonPlace source)
    {
        if (name != "" && !inSkins.Contains((slot, name))) everywhere.TryAdd(slot, name, new PictureAttachment(Find(name, source), Frame(slots[slot], Find(name, source).Size)));
    }

    Attachment Attach(PartReader.Part part, JsonPlace source)
    {
        if (source.IsText) return new PictureAttachment(Find(source.Text, source), Frame(part, Find(source.Text, source).Size));
        source.Allow("sprite", "at", "turn", "scale", "size", "bend", "rows", "box", "outline");
        if (source["outline"].Exists) return new BoxAttachment([.. source["outline"].List.Select(corner => corner.Pair)]);
        if (source["box"].Exists)
        {
            if (source["box"].List.Select(number => number.Number).ToArray() is not [var x, var y, var width, var height])
                throw source["box"].Error("here should be x, y, width and height");
            return new BoxAttachment([new(x, y), new(x + width, y), new(x + width, y + height), new(x, y + height)]);
        }
        var sprite = Find(source["sprite"].Text, source["sprite"]);
        var at = source["at"].Exists ? source["at"].Pair : Vector2.Zero;
        float scale = source["scale"].Or(1);
        var place = Frame(part, source["size"].Exists ? source["size"].Pair : sprite.Size) * new BonePose(at.X, at.Y, source["turn"].Or(0), scale, scale).Matrix;
        return source["bend"].Exists ? MeshMaker.Bend(sprite, place, part, parts, source) : new PictureAttachment(sprite, place);
    }

    /// <summary>From the unit square to a rectangle whose pivot lies on the bone.</summary>
    static Matrix3x2 Frame(PartReader.Part part, Vector2 size) => Matrix3x2.CreateTranslation(-part.Pivot) * Matrix3x2.CreateScale(size);

    static Sprite Find(string name, JsonPlace source) => Sprites.Get(name) ?? throw source.Error($"there is no picture {name}");

    static string PartOf(string key) => key.Split('/')[0];
}
