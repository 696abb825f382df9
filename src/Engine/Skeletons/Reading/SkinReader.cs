namespace Velmorra.Engine.Skeletons;

/// <summary>
/// Reads skins, which name the picture for each part: "sofa": "Sofa_Red". For a part with several pictures, each is named:
/// "eyes/Closed": "Girl_EyesClosed". If a part should show a name for which no skin has a picture, it shows the sprite of
/// that name.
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
                skin.Add(slot, shown, AttachmentReader.Read(slots[slot], parts, value));
                inSkins.Add((slot, shown));
            }
        }
        for (int i = 0; i < slots.Count; i++)
            if (slots[i].Source["show"].Exists) Provide(i, slots[i].Shown, slots[i].Source["show"]);
    }

    /// <summary>Makes sure that a slot can show a picture of this name, even if no skin has one.</summary>
    public void Provide(int slot, string name, JsonPlace source)
    {
        if (name != "" && !inSkins.Contains((slot, name))) everywhere.TryAdd(slot, name, AttachmentReader.Picture(slots[slot], parts, name, source));
    }

    static string PartOf(string key) => key.Split('/')[0];
}
