using Velmorra.Analytics.Data;
using Velmorra.Engine;

namespace Velmorra.Analytics;

/// <summary>Lends a record out of a pool of its kind until the scope ends.</summary>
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
