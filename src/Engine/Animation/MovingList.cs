namespace Velmorra.Engine.Animation;

/// <summary>Something that moves a little in each frame, until it is done.</summary>
interface IMoves
{
    /// <summary>Whether the object is in its <see cref="MovingList"/>, which alone sets this.</summary>
    bool IsListed { get; set; }

    /// <summary>Moves by one frame. False when done: then the list drops the object.</summary>
    bool MoveOn();
}

/// <summary>
/// Everything that moves, in the order in which the motions began. An item that is added while the list
/// runs waits for the next run.
/// </summary>
sealed class MovingList
{
    readonly List<IMoves> items = [];

    public void Add(IMoves item)
    {
        if (item.IsListed) return;
        item.IsListed = true;
        items.Add(item);
    }

    public void Run()
    {
        int count = items.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            var item = items[i];
            if (Moves(item)) items[kept++] = item;
            else item.IsListed = false;
        }
        items.RemoveRange(kept, count - kept);
    }

    static bool Moves(IMoves item)
    {
        try { return item.MoveOn(); }
        catch (Exception error)
        {
            Log.Exception(error, item.ToString() ?? "");
            return false;
        }
    }

    public void Clear()
    {
        foreach (var item in items) item.IsListed = false;
        items.Clear();
    }
}
