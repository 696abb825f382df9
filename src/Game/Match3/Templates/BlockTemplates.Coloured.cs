namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Things that listen to one colour.</summary>
    static void AddColoured(ObjectContainer container)
    {
    }
}
