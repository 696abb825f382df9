namespace Velmorra.Engine.Graphics;

/// <summary>A texture page shared by many pictures; let go when the last of them has left.</summary>
sealed class AtlasPage(int width, int height)
{
    readonly HashSet<AtlasPlace> places = [];
    Vacancies? vacancies;

    public TexturePage Texture { get; } = new(width, height, filledRows: 0);

    /// <summary>Where its pictures lie.</summary>
    public IReadOnlyCollection<AtlasPlace> Places => places;

    /// <summary>Pixels that pictures lie on.</summary>
    public int Used { get; private set; }
    public int Free => width * height - Used;

    /// <summary>Scenes since the last picture joined it.</summary>
    public int ScenesIdle { get; set; }

    /// <summary>No picture joins it any more.</summary>
    public bool IsClosed { get; private set; }

    public bool TryReserve(int wide, int high, out AtlasPlace place)
    {
        place = default;
        if (IsClosed || !Vacancies.TryTake(wide + 2, high + 2, out int x, out int y)) return false;
        ScenesIdle = 0;
        Used += (wide + 2) * (high + 2);
        places.Add(place = new(this, x + 1, y + 1, wide, high));
        return true;
    }

    public bool HasRoom(int wide, int high) => Vacancies.HasRoom(wide + 2, high + 2);

    /// <summary>Many pictures leave at once, and only then does anybody ask.</summary>
    Vacancies Vacancies => vacancies ??= FindVacancies();

    Vacancies FindVacancies()
    {
        var free = new Vacancies(width, height);
        foreach (var place in places) free.Take(place.X - 1, place.Y - 1, place.Width + 2, place.Height + 2);
        return free;
    }

    /// <summary>In one piece.</summary>
    public bool IsHalfFree => HasRoom(width - 2, height / 2 - 2);

    /// <summary>Its last pictures are to move to other pages, so that it can go.</summary>
    public bool IsGivenUp { get; private set; }

    public void Leave(AtlasPlace place)
    {
        places.Remove(place);
        Used -= (place.Width + 2) * (place.Height + 2);
        vacancies = null;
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
        if (IsClosed && places.Count == 0) Texture.Release();
    }
}
