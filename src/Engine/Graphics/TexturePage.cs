namespace Velmorra.Engine.Graphics;

/// <summary>
/// The pixels of a texture, of which the platform keeps a copy on the graphics card. A pixel has four bytes: B, G, R and A,
/// premultiplied. Rows run from the top down. The pixels never move in memory, so that other code can draw right into them.
/// </summary>
/// <param name="filledRows">How many rows have content from the start, counted from the top. Null for all of them.</param>
public sealed class TexturePage(int width, int height, int? filledRows = null)
{
    /// <summary>If more areas than this have changed, the whole page is sent to the graphics card.</summary>
    const int MostChanges = 64;

    readonly List<PageArea> changes = [];

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>
    /// An empty page isn't cleared, because this takes longer than a frame. Each place is cleared before something is drawn on it.
    /// </summary>
    public byte[] Pixels { get; } = filledRows == 0
        ? GC.AllocateUninitializedArray<byte>(width * height * 4, pinned: true)
        : GC.AllocateArray<byte>(width * height * 4, pinned: true);

    /// <summary>Rises with each change of the pixels, so that the platform knows when to send them again.</summary>
    public int Version { get; private set; }

    /// <summary>The areas that the platform has to send again, if <see cref="DeviceVersion"/> differs from <see cref="Version"/>.</summary>
    public IReadOnlyList<PageArea> Changes => changes;
    public int FilledRows { get; private set; } = filledRows ?? height;
    public bool Released { get; private set; }

    /// <summary>The number of the page's copy on the graphics card. 0 if there is none. Set by the platform.</summary>
    public uint DeviceHandle { get; set; }

    /// <summary>The version of the page that the graphics card has. Set by the platform.</summary>
    public int DeviceVersion { get; set; } = -1;

    public void Changed(PageArea area)
    {
        if (DeviceVersion == Version) changes.Clear();
        if (changes.Count == MostChanges)
        {
            changes.Clear();
            area = new(0, 0, Width, Height);
        }
        changes.Add(area);
        FilledRows = Math.Max(area.Y + area.Height, FilledRows);
        Version++;
    }

    public void Release() => Released = true;
}
