namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>What lies over pieces.</summary>
    static void AddCovers(ObjectContainer container)
    {
    }
}
