namespace Velmorra.Engine.Graphics;

/// <summary>Opens pages as pictures need them. A large picture gets a page of its own.</summary>
/// <param name="atOnce">How many come with the first one: some graphics cards take long to make a page, and behind the title nobody minds.</param>
sealed class Atlas(int pageSize, int atOnce)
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
        do Open(); while (pages.Count < atOnce);
        return Reserve(width, height);
    }

    void Open()
    {
        var page = new AtlasPage(pageSize, pageSize);
        pages.Add(page);
        Sprites.Refresh(page.Texture, default);
    }

    /// <summary>Lets the emptiest of the deserted pages go, if the others have more than enough room for what lies on it.</summary>
    public bool GiveUpPage()
    {
        if (pages.Count <= atOnce) return false;
        if (pages.Where(static page => page.IsDeserted).MinBy(static page => page.Used) is not { } emptiest) return false;
        int room = pages.Sum(static page => page.Free) - emptiest.Free;
        if (room < 3 * emptiest.Used) return false;
        pages.Remove(emptiest);
        emptiest.GiveUp();
        return true;
    }

    /// <summary>Starts over with fresh pages; the old ones last until their pictures have left.</summary>
    public void Renew()
    {
        foreach (var page in pages) page.Close();
        pages.Clear();
    }
}
