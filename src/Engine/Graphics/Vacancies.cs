namespace Velmorra.Engine.Graphics;

/// <summary>The free space of a texture page, as rectangles. Each one is as large as possible, so they overlap.</summary>
sealed class Vacancies(int width, int height)
{
    readonly record struct Room(int X, int Y, int Width, int Height)
    {
        public int Right => X + Width;
        public int Bottom => Y + Height;

        public bool Meets(Room other) => X < other.Right && other.X < Right && Y < other.Bottom && other.Y < Bottom;
        public bool Holds(Room other) => X <= other.X && Y <= other.Y && Right >= other.Right && Bottom >= other.Bottom;
    }

    readonly List<Room> rooms = [new(0, 0, width, height)], cut = [];

    public bool HasRoom(int wide, int high) => Find(wide, high) >= 0;

    public bool TryTake(int wide, int high, out int x, out int y)
    {
        int found = Find(wide, high);
        (x, y) = found < 0 ? default : (rooms[found].X, rooms[found].Y);
        if (found >= 0) Take(x, y, wide, high);
        return found >= 0;
    }

    public void Take(int x, int y, int wide, int high)
    {
        var taken = new Room(x, y, wide, high);
        cut.Clear();
        for (int i = rooms.Count - 1; i >= 0; i--)
        {
            if (!rooms[i].Meets(taken)) continue;
            Cut(rooms[i], taken);
            rooms[i] = rooms[^1];
            rooms.RemoveAt(rooms.Count - 1);
        }
        for (int i = 0; i < cut.Count; i++)
            if (!IsWithinAnother(i)) rooms.Add(cut[i]);
    }

    /// <summary>
    /// Finds a free rectangle of at least this size: the highest one, and of several at that height the
    /// leftmost. -1 if there is none. In this way the large areas further down stay free.
    /// </summary>
    int Find(int wide, int high)
    {
        int best = -1;
        for (int i = 0; i < rooms.Count; i++)
        {
            var room = rooms[i];
            if (room.Width >= wide && room.Height >= high && (best < 0 || (room.Y, room.X).CompareTo((rooms[best].Y, rooms[best].X)) < 0)) best = i;
        }
        return best;
    }

    /// <summary>
    /// Adds the parts of a free rectangle that are left above, below and on both sides of the place that is taken from it.
    /// </summary>
    void Cut(Room room, Room taken)
    {
        if (taken.Y > room.Y) cut.Add(room with { Height = taken.Y - room.Y });
        if (taken.Bottom < room.Bottom) cut.Add(room with { Y = taken.Bottom, Height = room.Bottom - taken.Bottom });
        if (taken.X > room.X) cut.Add(room with { Width = taken.X - room.X });
        if (taken.Right < room.Right) cut.Add(room with { X = taken.Right, Width = room.Right - taken.Right });
    }

    /// <summary>Whether a new rectangle lies within another, and so isn't needed. Of two equal ones, the first is kept.</summary>
    bool IsWithinAnother(int index)
    {
        var room = cut[index];
        foreach (var other in rooms)
            if (other.Holds(room)) return true;
        for (int i = 0; i < cut.Count; i++)
            if (i != index && cut[i].Holds(room) && (cut[i] != room || i < index)) return true;
        return false;
    }
}
