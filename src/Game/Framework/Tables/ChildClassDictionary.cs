namespace Module_3Match;

/// <summary>What belongs to each class of the family T1, by the class's short name.</summary>
public class ChildClassDictionary<T1, T2> : SerializableDictionary<string, T2> where T2 : class
{
    public T2? GetValue(Type type) => TryGetValue(GetTypeName(type), out var value) ? value : null;

    /// <summary>The short name: without the namespace.</summary>
    public string GetTypeName(Type type)
    {
        string name = type.FullName ?? type.Name;
        return name[(name.LastIndexOf('.') + 1)..];
    }
}
