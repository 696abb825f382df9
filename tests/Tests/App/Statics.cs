using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Velmorra.Tests.App;

/// <summary>All that the static fields of an assembly hold, in words that can be compared.</summary>
sealed class Statics
{
    const BindingFlags All = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Types whose fields aren't compared: their objects are made once, and the same every time.</summary>
    static readonly string[] madeOnce = ["Template", "Skin", "TexturePage"];

    readonly StringBuilder text = new();
    readonly HashSet<object> met = new(ReferenceEqualityComparer.Instance);

    public static Dictionary<string, string> Read(Assembly assembly)
    {
        var types = assembly.GetTypes().SelectMany(WithBases).Where(IsWritten).ToHashSet();
        foreach (var type in types) RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        return types.SelectMany(type => type.GetFields(All)).Where(field => field is { IsStatic: true, IsLiteral: false })
            .ToDictionary(field => $"{field.DeclaringType}.{field.Name}", field => Describe(field.GetValue(null)));
    }

    static string Describe(object? value)
    {
        var words = new Statics();
        words.Add(value);
        return words.text.ToString();
    }

    /// <summary>A type and its base classes. A generic base has static fields of its own for each class that derives from it.</summary>
    static IEnumerable<Type> WithBases(Type type)
    {
        for (var at = type; at?.Assembly == type.Assembly; at = at.BaseType) yield return at;
    }

    /// <summary>
    /// Whether a type can hold static values of ours: not an enum, an open generic type, or one that the compiler adds to keep
    /// delegates.
    /// </summary>
    static bool IsWritten(Type type) => !type.ContainsGenericParameters && !type.IsEnum && !type.Name.Contains('<', StringComparison.Ordinal);

    void Add(object? value)
    {
        text.Append(value switch
        {
            null => "null",
            string or Enum or MemberInfo => value,
            Delegate calls => string.Join(' ', calls.GetInvocationList().Select(call => call.Method.Name).Order(StringComparer.Ordinal)),
            _ when value.GetType().IsPrimitive => value,
            _ => value.GetType().Name,
        }).Append(' ');
        if (value is null or string or Enum or MemberInfo or Delegate or byte[] || madeOnce.Contains(value.GetType().Name)) return;
        if (value is ICollection many) AddAll(many);
        else if (value.GetType() is { IsPrimitive: false } type && (type.IsValueType || IsOurs(type) && met.Add(value))) AddFields(type, value);
    }

    void AddAll(ICollection many)
    {
        text.Append(many.Count).Append("[ ");
        foreach (object? one in many) Add(one);
        text.Append("] ");
    }

    void AddFields(Type type, object value)
    {
        for (var at = type; at != null; at = at.BaseType)
            foreach (var field in at.GetFields(All))
                if (!field.IsStatic) Add(field.GetValue(value));
    }

    static bool IsOurs(Type type) => type.Assembly.GetName().Name!.StartsWith("Velmorra", StringComparison.Ordinal);
}
