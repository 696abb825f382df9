namespace Velmorra.Engine.Graphics;

/// <summary>Opens pages as pictures need them. A large picture gets a page of its own.</summary>
/// <param name="atOnce">How many come with the first one: some graphics cards take long to make a page, and behind the title nobody minds.</param>
sealed class Atlas(int pageSize, int atOnce)
{
    /// <summary>The next visit to a level and to the lobby will need as much room as the last.</summary>
    const int ScenesKept = 2;

    readonly List<AtlasPage> pages = [];

    public AtlasPlace Reserve(int width, int height)
    {
        AtlasPlace place;
        if (width * height > pageSize * pageSize / 5 || Math.Max(width, height) + 2 > pageSize)
        {
            var own = new AtlasPage(width + 2, height + 2);
            own.TryReserve(width, height, out place);
            own.Close();
            return place;
        }
        foreach (var page in pages)
            if (page.TryReserve(width, height, out place)) return place;
        do Open(); while (pages.Count < atOnce);
        return Reserve(width, height);
    }

    void Open()
    {
        var page = new AtlasPage(pageSize, pageSize);
        pages.Add(page);
        Sprites.Refresh(page.Texture, default);
    }

    /// <summary>
    /// At each change of scene, when a page can be made or go unnoticed: the next pictures find room without a new one, and pages
    /// that the last scenes have put nothing on empty into the others.
    /// </summary>
    public void Tidy()
    {
        if (pages.Count == 0) return;
        foreach (var page in pages) page.ScenesIdle++;
        if (!pages.Exists(HasReserve)) Open();
        else if (pages.Count > atOnce) GiveUpPage();
    }

    bool HasReserve(AtlasPage page) => page.HasRoom(pageSize - 2, pageSize / 3);

    void GiveUpPage()
    {
        if (pages.Where(static page => page.ScenesIdle > ScenesKept).MinBy(static page => page.Used) is not { } idle) return;
        AtlasPage[] others = [.. pages.Where(page => page != idle)];
        bool areRoomy = others.Sum(static page => page.Free) >= 3 * idle.Used && others.Any(HasReserve);
        if (!areRoomy || !idle.Places.All(place => others.Any(page => page.HasRoom(place.Width, place.Height)))) return;
        pages.Remove(idle);
        idle.GiveUp();
    }

    /// <summary>Starts over with fresh pages; the old ones last until their pictures have left.</summary>
    public void Renew()
    {
        foreach (var page in pages) page.Close();
        pages.Clear();
    }
}
