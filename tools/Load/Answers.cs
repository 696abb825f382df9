using System.Diagnostics;

namespace Velmorra.Load;

/// <summary>Collects how long players waited for the server's replies, and how large these were, by the path of the request.</summary>
public sealed class Answers
{
    readonly Lock one = new();
    readonly Dictionary<string, List<double>> waits = [];
    readonly Dictionary<string, int> sizes = [];

    /// <param name="start">A timestamp of <see cref="Stopwatch"/>.</param>
    internal void Add(string path, long start, int size)
    {
        double wait = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        lock (one)
        {
            if (!waits.TryGetValue(path, out var known)) waits.Add(path, known = []);
            known.Add(wait);
            sizes[path] = Math.Max(size, sizes.GetValueOrDefault(path));
        }
    }

    public IEnumerable<string> Paths
    {
        get { lock (one) return [.. waits.Keys.Order(StringComparer.Ordinal)]; }
    }

    public int Count(string path)
    {
        lock (one) return waits[path].Count;
    }

    /// <summary>The milliseconds within which this percentage of the requests was answered. 100 gives the slowest request.</summary>
    public double Within(string path, int percent)
    {
        lock (one)
        {
            if (!waits.TryGetValue(path, out var known)) return 0;
            known.Sort();
            return known[Math.Min(known.Count - 1, known.Count * percent / 100)];
        }
    }

    public (string Path, double Wait) Slowest => Paths.Select(path => (path, Within(path, 100))).MaxBy(static path => path.Item2);

    /// <summary>The size of the largest reply.</summary>
    public double Kilobytes(string path)
    {
        lock (one) return sizes.GetValueOrDefault(path) / 1000.0;
    }
}
