/*
 * Pairs a list, which keeps the order and gives access by index, with a hash set, which answers
 * Contains without a walk through the list.
 */
using System.Collections;

namespace Module_3Match;

/// <summary>A small set that is walked in the order in which it was filled.</summary>
public sealed class OrderedSet<T> : IReadOnlyList<T> where T : notnull
{
    readonly List<T> order = [];
    readonly HashSet<T> members = [];

    public int Count => order.Count;
    public T this[int index] => order[index];
    public bool Contains(T item) => members.Contains(item);

    public bool Add(T item)
    {
        // A duplicate never reaches the list, so an item keeps the position of its first
        // insertion.
        if (!members.Add(item)) return false;
        order.Add(item);
        return true;
    }

    public List<T>.Enumerator GetEnumerator() => order.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => order.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => order.GetEnumerator();
}
