namespace Velmorra.Engine.Graphics;

/// <summary>A texture page shared by many pictures; let go when the last of them has left.</summary>
sealed class AtlasPage(int width, int height)
{
    readonly Skyline skyline = new(width, height);
    int deserted;

    public TexturePage Texture { get; } = new(width, height, filledRows: 0);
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

    /// <summary>Hardly anything lies on it any more: its last pictures are to move, so that it can go.</summary>
    public bool IsGivenUp { get; private set; }

    public void Leave(int pixels)
    {
        Pictures--;
        deserted += pixels;
        ReleaseIfDone();
    }

    public void Close()
    {
        IsClosed = true;
        ReleaseIfDone();
    }

    /// <summary>The room of pictures that have left is not used again; when it is half of the page, the page is given up.</summary>
    public bool GiveUpIfEmpty()
    {
        if (deserted < width * height / 2) return false;
        IsGivenUp = true;
        Close();
        return true;
    }

    void ReleaseIfDone()
    {
        if (IsClosed && Pictures == 0) Texture.Release();
    }
}
