namespace Velmorra.Engine.Graphics;

/// <summary>A texture page shared by many pictures; let go when the last of them has left.</summary>
sealed class AtlasPage(int width, int height)
{
    readonly Skyline skyline = new(width, height);
    readonly Vacancies vacancies = new();

    public TexturePage Texture { get; } = new(width, height, filledRows: 0);
    public int Pictures { get; private set; }

    /// <summary>Pixels that pictures lie on.</summary>
    public int Used { get; private set; }
    public int Free => width * height - Used;

    /// <summary>Half of it was left: a page that only began to fill doesn't count.</summary>
    public bool IsDeserted => vacancies.Area >= width * height / 2;

    /// <summary>No picture joins it any more.</summary>
    public bool IsClosed { get; private set; }

    public bool TryReserve(int wide, int high, out AtlasPlace place)
    {
        place = default;
        if (IsClosed || !(vacancies.TryTake(wide + 2, high + 2, out int x, out int y) || skyline.TryPlace(wide + 2, high + 2, out x, out y))) return false;
        Pictures++;
        Used += (wide + 2) * (high + 2);
        place = new(this, x + 1, y + 1, wide, high);
        return true;
    }

    /// <summary>Its last pictures are to move to other pages, so that it can go.</summary>
    public bool IsGivenUp { get; private set; }

    public void Leave(AtlasPlace place)
    {
        Pictures--;
        Used -= (place.Width + 2) * (place.Height + 2);
        vacancies.Add(place.X - 1, place.Y - 1, place.Width + 2, place.Height + 2);
        ReleaseIfDone();
    }

    public void Close()
    {
        IsClosed = true;
        ReleaseIfDone();
    }

    public void GiveUp()
    {
        IsGivenUp = true;
        Close();
    }

    void ReleaseIfDone()
    {
        if (IsClosed && Pictures == 0) Texture.Release();
    }
}
