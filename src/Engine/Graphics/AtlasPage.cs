namespace Velmorra.Engine.Graphics;

/// <summary>A texture page that many pictures share. A closed page is released when its last picture has left.</summary>
sealed class AtlasPage(int width, int height)
{
    readonly HashSet<AtlasPlace> places = [];
    Vacancies? vacancies;

    public TexturePage Texture { get; } = new(width, height, filledRows: 0);

    public IReadOnlyCollection<AtlasPlace> Places => places;

    /// <summary>How many pixels the pictures take up.</summary>
    public int Used { get; private set; }
    public int Free => width * height - Used;

    /// <summary>How many times the scene has changed since the last picture was added.</summary>
    public int ScenesIdle { get; set; }

    /// <summary>Whether no more pictures can be added.</summary>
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

    /// <summary>
    /// The free areas of the page. They are only calculated when somebody asks for them, because many
    /// pictures often leave at the same time.
    /// </summary>
    Vacancies Vacancies => vacancies ??= FindVacancies();

    Vacancies FindVacancies()
    {
        var free = new Vacancies(width, height);
        foreach (var place in places) free.Take(place.X - 1, place.Y - 1, place.Width + 2, place.Height + 2);
        return free;
    }

    /// <summary>Whether half of the page is free, in one piece as wide as the page.</summary>
    public bool IsHalfFree => HasRoom(width - 2, height / 2 - 2);

    /// <summary>Whether the remaining pictures have to move to other pages, so that this one can be released.</summary>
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
