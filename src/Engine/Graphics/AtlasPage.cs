namespace Velmorra.Engine.Graphics;

/// <summary>A texture page shared by many pictures; let go when the last of them has left.</summary>
sealed class AtlasPage(int width, int height)
{
    readonly Skyline skyline = new(width, height);

    public TexturePage Texture { get; } = new(width, height);
    public int Pictures { get; private set; }

    /// <summary>No picture joins it any more.</summary>
    public bool IsClosed { get; private set; }

    public bool TryReserve(int wide, int high, out AtlasPlace place)
    {
        place = default;
        if (IsClosed || !skyline.TryPlace(wide + 2, high + 2, out int x, out int y)) return false;
        Pictures++;
        place = new(this, x + 1, y + 1, wide, high);
        return true;
    }

    public void Leave()
    {
        Pictures--;
        ReleaseIfDone();
    }

    public void Close()
    {
        IsClosed = true;
        ReleaseIfDone();
    }

    void ReleaseIfDone()
    {
        if (IsClosed && Pictures == 0) Texture.Release();
    }
}
