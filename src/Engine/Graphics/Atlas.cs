namespace Velmorra.Engine.Graphics;

/// <summary>Opens pages as pictures need them. A large picture gets a page of its own.</summary>
sealed class Atlas(int pageSize)
{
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
        var next = new AtlasPage(pageSize, pageSize);
        pages.Add(next);
        next.TryReserve(width, height, out place);
        return place;
    }

    public bool GiveUpEmptyPages() => pages.RemoveAll(static page => page.GiveUpIfEmpty()) > 0;

    /// <summary>Starts over with fresh pages; the old ones last until their pictures have left.</summary>
    public void Renew()
    {
        foreach (var page in pages) page.Close();
        pages.Clear();
    }
}
