namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Things that move, send something out or drive off.</summary>
    static void AddMovers(ObjectContainer container)
    {
    }
}
