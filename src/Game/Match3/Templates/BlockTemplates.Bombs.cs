namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Bombs, bottles and bricks.</summary>
    static void AddBombs(ObjectContainer container)
    {
    }
}
