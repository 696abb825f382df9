namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Things that hand out what the goals ask for.</summary>
    static void AddGivers(ObjectContainer container)
    {
    }
}
