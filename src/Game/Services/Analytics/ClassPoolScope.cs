using Velmorra.Analytics.Data;
using Velmorra.Engine;

namespace Velmorra.Analytics;

/// <summary>Takes a record from a pool, and returns it to the pool when the scope ends.</summary>
public readonly ref struct ClassPoolScope<T> where T : class, IPool, new()
{
    static readonly Stack<T> spare = new();

    static ClassPoolScope() => GameLoop.OnReset(spare.Clear);

    public ClassPoolScope() => Record = Spawn();

    public T Record { get; }

    public void Dispose() => spare.Push(Record);

    static T Spawn()
    {
        var record = spare.TryPop(out var used) ? used : new();
        record.OnSpawn();
        return record;
    }
}
