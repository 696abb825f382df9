namespace Module_3Match;

/// <summary>A dictionary that can be stored as two parallel lists.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull
{
    public readonly List<TKey> keys = [];
    public readonly List<TValue> values = [];

    /// <summary>To be called before the lists are stored.</summary>
    public void BeforeSave()
    {
        keys.Clear();
        values.Clear();
        keys.AddRange(Keys);
        values.AddRange(Values);
    }

    /// <summary>To be called once the lists are loaded.</summary>
    public void AfterLoad()
    {
        Clear();
        if (keys.Count != values.Count)
            throw new InvalidDataException("Make sure that both key and value types are serializable.");
        for (int i = 0; i < keys.Count; i++) Add(keys[i], values[i]);
    }
}
