namespace Velmorra.Data;

/// <summary>The table is stored by a saver of its own.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CustomSaveAttribute(Type type) : Attribute
{
    public readonly ISpecDataSaver saver = (ISpecDataSaver)Activator.CreateInstance(type)!;
}
