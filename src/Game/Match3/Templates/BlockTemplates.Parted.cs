namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Things with coloured parts that go one by one.</summary>
    static void AddParted(ObjectContainer container)
    {
    }
}
