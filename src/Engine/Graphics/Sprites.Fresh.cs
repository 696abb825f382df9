namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>Pages that changed since their last upload. Without a graphics card nobody takes them from here.</summary>
    static readonly Queue<WeakReference<TexturePage>> fresh = new();

    /// <summary>A page with pictures drawn beforehand, for the platform to upload while it has nothing else to. An empty one is only to be made.</summary>
    public static TexturePage? TakeFresh()
    {
        if (!fresh.TryPeek(out var next)) return null;
        bool isThere = next.TryGetTarget(out var page) && !page.Released;
        if (isThere && page!.FilledRows > 0 && !Ready) return null;
        fresh.Dequeue();
        return isThere ? page : null;
    }

    internal static void Refresh(TexturePage page, PageArea changed)
    {
        if (page.Version == 0 || page.DeviceVersion == page.Version) fresh.Enqueue(new(page));
        page.Changed(changed);
    }
}
