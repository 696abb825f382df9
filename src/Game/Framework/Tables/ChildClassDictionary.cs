using System.Collections.Concurrent;

namespace Module_3Match;

/// <summary>Keeps a value for each class derived from T1, under the class's short name.</summary>
public class ChildClassDictionary<T1, T2> : SerializableDictionary<string, T2> where T2 : class
{
    /// <summary>A cache of the short names, since every new thing on the board needs one.</summary>
    static readonly ConcurrentDictionary<Type, string> names = [];

    public T2 this[Type type]
    {
        get => this[GetTypeName(type)];
        set => this[GetTypeName(type)] = value;
    }

    public T2? GetValue(Type type) => this.GetValueOrDefault(GetTypeName(type));

    /// <summary>The name of a class without its namespace. Classes of the same name in different namespaces share an entry.</summary>
    public string GetTypeName(Type type) => names.GetOrAdd(type, static type =>
    {
        string name = type.FullName ?? type.Name;
        return name[(name.LastIndexOf('.') + 1)..];
    });
}
