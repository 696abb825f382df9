namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Things that one crush beside them or one hit takes away.</summary>
    static void AddNudged(ObjectContainer container)
    {
    }
}
