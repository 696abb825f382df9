namespace Velmorra.Data;

/// <summary>
/// Parts of the record that were sent without an answer so far. The server may have them or not, so they are sent again
/// until an answer comes, even when they are back at the value that the server last confirmed.
/// </summary>
sealed class UnansweredParts
{
    readonly Dictionary<string, int> lastSent = [];

    public bool IsEmpty => lastSent.Count == 0;

    public bool Has(string part) => lastSent.ContainsKey(part);

    public void Add(IEnumerable<string> parts, int upload)
    {
        foreach (string part in parts) lastSent[part] = upload;
    }

    public void RemoveUpTo(int upload)
    {
        foreach (var (part, sentWith) in lastSent)
            if (sentWith <= upload) lastSent.Remove(part);
    }
}
