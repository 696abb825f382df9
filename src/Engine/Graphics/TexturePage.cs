namespace Velmorra.Engine.Graphics;

/// <summary>
/// Pixels (premultiplied, bytes B, G, R, A, rows top down) that the platform keeps on the graphics card while they last.
/// They never move in memory, so that pictures are drawn straight into them.
/// </summary>
/// <param name="filledRows">How many hold something from the start: all, unless the page fills from the top down.</param>
public sealed class TexturePage(int width, int height, int? filledRows = null)
{
    /// <summary>More of them are sent as the whole page.</summary>
    const int MostChanges = 64;

    readonly List<PageArea> changes = [];

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Clearing a large page takes longer than a frame has, and each place on it is cleared before it is drawn on.</summary>
    public byte[] Pixels { get; } = filledRows == 0
        ? GC.AllocateUninitializedArray<byte>(width * height * 4, pinned: true)
        : GC.AllocateArray<byte>(width * height * 4, pinned: true);

    /// <summary>Rises with each change of the pixels; the platform uploads what changed again.</summary>
    public int Version { get; private set; }

    /// <summary>Since the last upload.</summary>
    public IReadOnlyList<PageArea> Changes => changes;
    public int FilledRows { get; private set; } = filledRows ?? height;
    public bool Released { get; private set; }

    /// <summary>Set and read by the platform only.</summary>
    public uint DeviceHandle { get; set; }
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
