namespace Velmorra.Engine.Graphics;

/// <summary>
/// Finds room for pictures on shared texture pages, and makes new pages when the old ones are full. A large picture gets a page of its own.
/// </summary>
/// <param name="pageSize">
/// The width and height of the first pages, in pixels. Later ones are half as wide and high,
/// because the game has to wait while a page is made.
/// </param>
/// <param name="atOnce">
/// How many pages are made together with the first one. This can take long, but nobody notices while the title is shown.
/// </param>
sealed class Atlas(int pageSize, int atOnce)
{
    /// <summary>
    /// A page counts as unused when the scene has changed more often than this since its last new
    /// picture. A level and the way back to the lobby are two changes.
    /// </summary>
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
    /// Prepares the pages for the next scene. Called at each change of scene, when a short delay isn't noticed. If no page has much
    /// free space, a new one is made. Otherwise a page that is hardly needed is given up, or one with many gaps is replaced.
    /// </summary>
    public void Tidy()
    {
        if (pages.Count == 0) return;
        foreach (var page in pages) page.ScenesIdle++;
        if (!pages.Exists(static page => page.IsHalfFree)) OpenNext();
        else if (!GiveUpPage()) Repack();
    }

    /// <summary>
    /// Replaces one of the first pages if it has many small gaps. Its pictures are drawn again close
    /// together, which leaves more space for others.
    /// </summary>
    void Repack()
    {
        if (pages.Skip(atOnce).All(static page => page.Used == 0)) return;
        int torn = pages.FindIndex(0, atOnce, page => page.ScenesIdle > ScenesKept && !page.IsHalfFree && page.Used < pageSize * pageSize / 3 * 2);
        if (torn < 0) return;
        pages[torn].GiveUp();
        pages[torn] = Make(pageSize);
    }

    /// <summary>
    /// Gives up one of the later pages, if it is unused and the others have room for its pictures. False if there is no such page.
    /// </summary>
    bool GiveUpPage()
    {
        var idle = pages.Skip(atOnce).Where(static page => page.ScenesIdle > ScenesKept).OrderBy(static page => page.Used).FirstOrDefault(IsDispensable);
        if (idle == null) return false;
        pages.Remove(idle);
        idle.GiveUp();
        return true;
    }

    /// <summary>
    /// Whether the other pages have enough room for the pictures of an unused page. An empty page
    /// doesn't count: if the pictures moved there, nothing would be saved.
    /// </summary>
    bool IsDispensable(AtlasPage idle)
    {
        AtlasPage[] others = [.. pages.Where(page => page != idle)];
        return others.Sum(static page => page.Free) >= 3 * idle.Used && others.Any(static page => page.IsHalfFree)
            && idle.Places.All(place => others.Any(page => page.Used > 0 && page.HasRoom(place.Width, place.Height)));
    }

    /// <summary>Starts over with new pages. The old ones are kept until their last picture has left.</summary>
    public void Renew()
    {
        foreach (var page in pages) page.Close();
        pages.Clear();
    }
}
