namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Boxes whose cover comes off first.</summary>
    static void AddBoxes(ObjectContainer container)
    {
    }
}
