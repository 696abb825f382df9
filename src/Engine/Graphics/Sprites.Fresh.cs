namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>
    /// Texture pages with changes that may still have to be sent to the graphics card. The references
    /// are weak, because without a graphics card nobody empties the queue.
    /// </summary>
    static readonly Queue<WeakReference<TexturePage>> fresh = new();

    /// <summary>
    /// Returns a texture page that the platform can send to the graphics card in advance, when it has nothing else to send. Null if there
    /// is none, or if pictures are still being drawn. A page without pictures is returned at once: it only has to be created on the card.
    /// </summary>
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
