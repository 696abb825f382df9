namespace Velmorra.Data;

/// <summary>The table is stored but not kept in memory.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DeallocSpecDataAttribute : Attribute;
