using Velmorra.Engine;

namespace Velmorra.Story;

/// <summary>The boxes that are due, in the order in which they were reached.</summary>
static class DueBoxes
{
    static readonly List<DueBox> all = [];

    static DueBoxes() => GameLoop.OnReset(all.Clear);

    public static DueBox? First => all.FirstOrDefault();

    public static void Keep(int episode, int built) => all.Add(new() { episode = episode, built = built });

    public static void Settle(DueBox box) => all.Remove(box);
}
