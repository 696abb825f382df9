/*
 * Lends each game to a free helper process, and a caller waits while all are busy; a game that
 * breaks off yields a result that names it.
 */
using System.Collections.Concurrent;
using Velmorra.Tools;

namespace Velmorra.Balance;

/// <summary>Plays several games at a time, each in a helper process that is free.</summary>
sealed class Helpers(int count) : IDisposable
{
    readonly BlockingCollection<Helper> free = new(new ConcurrentBag<Helper>(Enumerable.Range(0, count).Select(_ => new Helper())));

    public PlayedLevel Play(Game game)
    {
        var helper = free.Take();
        if (helper.Play(game) is { } played)
        {
            free.Add(helper);
            return played;
        }
        // A helper that hangs might still answer later, and that line would pass for the next
        // game's result.
        helper.Dispose();
        free.Add(new());
        return new(false, 0, 0, 0, 0, 0, 0, 0, $"broke off in {game}");
    }

    public void Dispose()
    {
        foreach (var helper in free) helper.Dispose();
    }
}
