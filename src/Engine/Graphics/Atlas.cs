namespace Velmorra.Engine.Graphics;

/// <summary>Opens pages as pictures need them. A large picture gets a page of its own.</summary>
/// <param name="pageSize">Of the first pages. Later ones are half as wide and high, since a frame of the running game waits for them.</param>
/// <param name="atOnce">How many come with the first one: some graphics cards take long to make a page, and behind the title nobody minds.</param>
sealed class Atlas(int pageSize, int atOnce)
{
    /// <summary>The next visit to a level and to the lobby will need as much room as the last.</summary>
    const int ScenesKept = 2;

    readonly List<AtlasPage> pages = [];

    public AtlasPlace Reserve(int width, int height)
    {
        if (width * height > pageSize * pageSize / 5 || Math.Max(width, height) + 2 > pageSize) return ReserveAlone(width, height);
        foreach (var page in pages)
            if (page.TryReserve(width, height, out var place)) return place;
        if (pages.Count > 0 && Math.Max(width, height) + 2 > pageSize / 2) return ReserveAlone(width, height);
        OpenNext();
        return Reserve(width, height);
    }

    static AtlasPlace ReserveAlone(int width, int height)
    {
        var own = new AtlasPage(width + 2, height + 2);
        own.TryReserve(width, height, out var place);
        own.Close();
        return place;
    }

    void OpenNext()
    {
        if (pages.Count > 0) Open(pageSize / 2);
        else while (pages.Count < atOnce) Open(pageSize);
    }

    void Open(int size) => pages.Add(Make(size));

    static AtlasPage Make(int size)
    {
        var page = new AtlasPage(size, size);
        Sprites.Refresh(page.Texture, default);
        return page;
    }

    /// <summary>
    /// At each change of scene, when a page can be made or go unnoticed: the next pictures find room without a new one, and later
    /// pages that the last scenes have put nothing on empty into the others.
    /// </summary>
    public void Tidy()
    {
        if (pages.Count == 0) return;
        foreach (var page in pages) page.ScenesIdle++;
        if (!pages.Exists(static page => page.IsHalfFree)) OpenNext();
        else if (!GiveUpPage()) Repack();
    }

    /// <summary>A first page full of holes: on a new one its pictures lie close together, and leave room for those of later pages.</summary>
    void Repack()
    {
        if (pages.Skip(atOnce).All(static page => page.Used == 0)) return;
        int torn = pages.FindIndex(0, atOnce, page => page.ScenesIdle > ScenesKept && !page.IsHalfFree && page.Used < pageSize * pageSize / 3 * 2);
        if (torn < 0) return;
        pages[torn].GiveUp();
        pages[torn] = Make(pageSize);
    }

    /// <summary>Answers whether there was one.</summary>
    bool GiveUpPage()
    {
        var idle = pages.Skip(atOnce).Where(static page => page.ScenesIdle > ScenesKept).OrderBy(static page => page.Used).FirstOrDefault(IsDispensable);
        if (idle == null) return false;
        pages.Remove(idle);
        idle.GiveUp();
        return true;
    }

    /// <summary>To fill the empty page with its pictures would win nothing.</summary>
    bool IsDispensable(AtlasPage idle)
    {
        AtlasPage[] others = [.. pages.Where(page => page != idle)];
        return others.Sum(static page => page.Free) >= 3 * idle.Used && others.Any(static page => page.IsHalfFree)
            && idle.Places.All(place => others.Any(page => page.Used > 0 && page.HasRoom(place.Width, place.Height)));
    }

    /// <summary>Starts over with fresh pages; the old ones last until their pictures have left.</summary>
    public void Renew()
    {
        foreach (var page in pages) page.Close();
        pages.Clear();
    }
}
