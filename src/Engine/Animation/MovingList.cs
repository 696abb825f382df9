namespace Velmorra.Engine.Animation;

/// <summary>Something that moves on in the animation step for as long as it says so.</summary>
interface IMoves
{
    /// <summary>Kept by the list: whether it stands in it.</summary>
    bool IsListed { get; set; }

    /// <summary>One frame; false to leave the list.</summary>
    bool MoveOn();
}

/// <summary>What moves, in the order in which it began. One that joins during the pass first moves in the next.</summary>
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
