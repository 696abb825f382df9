using System.Reflection;
using System.Text.Json.Serialization.Metadata;

namespace Velmorra.Engine.Storage;

/// <summary>The two orders in which a record's members are written.</summary>
static class MemberOrder
{
    /// <summary>
    /// Leaves computed properties out. If a subclass declares a field again, the field is written only
    /// once, in the subclass's place.
    /// </summary>
    public static void BasesFirst(JsonTypeInfo type)
    {
        for (int i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is PropertyInfo { SetMethod: not { IsPublic: true } })
                type.Properties.RemoveAt(i);
        Sort(type, member => (Depth(member), member is FieldInfo ? 0 : 1));
    }

    public static void OwnFirst(JsonTypeInfo type) =>
        Sort(type, member => (member is FieldInfo ? 0 : 1, -Depth(member)));

    static void Sort<TRank>(JsonTypeInfo type, Func<MemberInfo, TRank> rank)
    {
        int order = 0;
        foreach (var property in type.Properties
                     .OrderBy(p => rank((MemberInfo)p.AttributeProvider!))
                     .ThenBy(p => ((MemberInfo)p.AttributeProvider!).MetadataToken))
            property.Order = order++;
    }

    static int Depth(MemberInfo member)
    {
        int depth = 0;
        for (var type = member.DeclaringType; type != null; type = type.BaseType) depth++;
        return depth;
    }
}
