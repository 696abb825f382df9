using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Skeletons;

/// <summary>
/// The pictures and touch areas that a skeleton's slots can hold, by slot and name. Skins can be combined, and taken
/// apart again, while they are worn.
/// </summary>
public sealed class SkeletonSkin(string name)
{
    public const string DefaultName = "default";

    readonly Dictionary<(int Slot, string Name), Attachment> attachments = [];

    public string Name { get; } = name;

    /// <summary>Rises with each change, so that skeletons which wear the skin notice.</summary>
    internal int Version { get; private set; }

    /// <summary>Copies all attachments of another skin in; under the same slot and name the last one wins.</summary>
    public void Add(SkeletonSkin other)
    {
        foreach (var (key, attachment) in other.attachments) attachments[key] = attachment;
        Changed();
    }

    /// <summary>Removes every attachment whose slot and name the other skin has too, whichever skin it came from.</summary>
    public void Remove(SkeletonSkin other)
    {
        if (other == this)
        {
            Clear();
            return;
        }
        foreach (var key in other.attachments.Keys) attachments.Remove(key);
        Changed();
    }

    public void Clear()
    {
        attachments.Clear();
        Changed();
    }

    internal void Add(int slot, string name, Attachment attachment) => attachments[(slot, name)] = attachment;
    internal bool TryAdd(int slot, string name, Attachment attachment) => attachments.TryAdd((slot, name), attachment);
    internal Attachment? Find(int slot, string name) => attachments.GetValueOrDefault((slot, name));

    internal IEnumerable<BoxAttachment> Boxes(int slot) =>
        attachments.Where(entry => entry.Key.Slot == slot).Select(entry => entry.Value).OfType<BoxAttachment>();

    void Changed()
    {
        Version++;
        Picture.Changed();
    }
}
