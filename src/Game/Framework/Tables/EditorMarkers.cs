namespace Module_3Match;

/// <summary>Tells an editor to offer a search over the values.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SearchableEnumAttribute : Attribute;

/// <summary>Tells an editor that a text names a folder.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FolderAttribute : Attribute;

/// <summary>Tells an editor to show a field but not to change it, always or only while the game runs.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute(bool runtimeOnly) : Attribute
{
    public readonly bool runtimeOnly = runtimeOnly;
}
