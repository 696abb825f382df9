namespace Velmorra.Engine.Graphics;

/// <summary>Finds room for rectangles on a page: each goes as high up as the ones before it leave free.</summary>
sealed class Skyline(int width, int height)
{
    readonly record struct Step(int X, int Y, int Width);

    readonly List<Step> steps = [new(0, 0, width)];

    public bool HasRoom(int wide, int high) => Find(wide, high, out _, out _) >= 0;

    public bool TryPlace(int wide, int high, out int x, out int y)
    {
        int best = Find(wide, high, out x, out y);
        if (best < 0) return false;
        Raise(best, new(x, y + high, wide));
        return true;
    }

    int Find(int wide, int high, out int x, out int y)
    {
        int best = -1;
        x = y = int.MaxValue;
        for (int i = 0; i < steps.Count; i++)
        {
            int top = TopFor(i, wide);
            if (top < 0 || top + high > height || top >= y) continue;
            best = i;
            x = steps[i].X;
            y = top;
        }
        return best;
    }

    /// <summary>Where a rectangle would lie that starts at a step; -1 when it sticks out at the side.</summary>
    int TopFor(int first, int wide)
    {
        if (steps[first].X + wide > width) return -1;
        int top = 0;
        for (int i = first, left = wide; left > 0; left -= steps[i++].Width) top = Math.Max(top, steps[i].Y);
        return top;
    }

    void Raise(int index, Step raised)
    {
        int end = raised.X + raised.Width;
        while (index < steps.Count && steps[index].X < end)
        {
            var step = steps[index];
            int rest = step.X + step.Width - end;
            steps.RemoveAt(index);
            if (rest <= 0) continue;
            steps.Insert(index, new(end, step.Y, rest));
            break;
        }
        steps.Insert(index, raised);
    }
}
