namespace Velmorra.Engine.Graphics;

/// <summary>The rectangles of a page that pictures have left, for others to move in.</summary>
sealed class Vacancies
{
    readonly record struct Room(int X, int Y, int Width, int Height)
    {
        public int Area => Width * Height;

        /// <summary>Both as one, when they share a whole side.</summary>
        public Room? JoinedWith(Room other) =>
            (X == other.X && Width == other.Width && (Y + Height == other.Y || other.Y + other.Height == Y)) ||
            (Y == other.Y && Height == other.Height && (X + Width == other.X || other.X + other.Width == X))
                ? new(Math.Min(X, other.X), Math.Min(Y, other.Y), X == other.X ? Width : Width + other.Width, Y == other.Y ? Height : Height + other.Height)
                : null;
    }

    readonly List<Room> rooms = [];

    public bool HasRoom(int width, int height) => Find(width, height) >= 0;

    public void Add(int x, int y, int width, int height)
    {
        var room = new Room(x, y, width, height);
        for (int i = 0; i < rooms.Count; i++)
        {
            if (rooms[i].JoinedWith(room) is not { } joined) continue;
            room = joined;
            rooms.RemoveAt(i);
            i = -1;
        }
        rooms.Add(room);
    }

    /// <summary>Takes the corner of the smallest room that is large enough; what is left of it stays vacant.</summary>
    public bool TryTake(int width, int height, out int x, out int y)
    {
        int best = Find(width, height);
        x = y = 0;
        if (best < 0) return false;
        var room = rooms[best];
        rooms.RemoveAt(best);
        (x, y) = (room.X, room.Y);
        Split(room, width, height);
        return true;
    }

    int Find(int width, int height)
    {
        int best = -1;
        for (int i = 0; i < rooms.Count; i++)
            if (rooms[i].Width >= width && rooms[i].Height >= height && (best < 0 || rooms[i].Area < rooms[best].Area)) best = i;
        return best;
    }

    /// <summary>Cuts so that the larger of the two leftovers is as large as can be.</summary>
    void Split(Room room, int width, int height)
    {
        int right = room.Width - width, below = room.Height - height;
        bool upright = right * room.Height > below * room.Width;
        if (right > 0) Add(room.X + width, room.Y, right, upright ? room.Height : height);
        if (below > 0) Add(room.X, room.Y + height, upright ? width : room.Width, below);
    }
}
