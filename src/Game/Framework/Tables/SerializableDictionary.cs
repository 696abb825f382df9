namespace Module_3Match;

/// <summary>A dictionary that can be stored as two parallel lists.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull
{
    public readonly List<TKey> keys = [];
    public readonly List<TValue> values = [];

    /// <summary>Copies the entries into the two lists. Call this before the lists are stored.</summary>
    public void BeforeSave()
    {
        keys.Clear();
        values.Clear();
        keys.AddRange(Keys);
        values.AddRange(Values);
    }

    /// <summary>Fills the dictionary from the two lists. Call this after they have been loaded.</summary>
    public void AfterLoad()
    {
        Clear();
        if (keys.Count != values.Count)
            throw new InvalidDataException("Make sure that both key and value types are serializable.");
        for (int i = 0; i < keys.Count; i++) Add(keys[i], values[i]);
    }
}
