/*
 * Checks that a dictionary is rebuilt from its stored key and value lists, that broken lists are
 * refused, and that a class finds its entry by its short name.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Framework;

public class TableTests
{
    [Fact]
    public void StoredListsBuildTheTableAnew()
    {
        var table = new SerializableDictionary<string, int> { ["a"] = 1, ["b"] = 2 };
        table.BeforeSave();
        // This entry comes after BeforeSave has filled the lists, so AfterLoad must drop it.
        table["c"] = 3;
        table.AfterLoad();
        Assert.Equal([new("a", 1), new("b", 2)], table);
    }

    /// <summary>
    /// Lists of unequal length fail before a pair is added, with the old entry 9 already gone. A
    /// repeated key fails at the third pair, so 1 and 2 stay.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 2 }, new[] { 5 }, 0)]
    [InlineData(new[] { 1, 2, 1 }, new[] { 5, 6, 7 }, 2)]
    public void BrokenListsFail(int[] keys, int[] values, int kept)
    {
        var table = new SerializableDictionary<int, int> { [9] = 9 };
        table.keys.AddRange(keys);
        table.values.AddRange(values);
        Assert.ThrowsAny<Exception>(table.AfterLoad);
        Assert.Equal(kept, table.Count);
    }

    [Fact]
    public void AClassIsLookedUpByItsShortName()
    {
        var table = new ChildClassDictionary<Block, string> { ["Block_Box"] = "box", ["Random"] = "chance" };
        Assert.Equal("box", table.GetValue(typeof(Block_Box)));
        Assert.Equal("chance", table[typeof(Random)]);
        Assert.Null(table.GetValue(typeof(Block_Vase)));
    }
}
