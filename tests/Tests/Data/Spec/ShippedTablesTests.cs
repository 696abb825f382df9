/*
 * Loads the real design tables through the game's own loader and checks that they arrive and that
 * rewards have pictures.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Data.Spec;

/// <summary>The tables that ship with the game, read as the game reads them.</summary>
public class ShippedTablesTests : SpecTest
{
    [Fact]
    public void EveryTableLoadsAndTheFirstDayIsSetUp()
    {
        // Names only the writable folder, so that the assets folder is the usual one with the
        // shipped tables.
        AppFolders.Use(writableFolder: AppFolders.Writable);
        Data.LoadLocalSpecData();

        // Leaves out map_data, whose levels are read one at a time through MapDataLoader.
        Assert.All(SpecTable.All.Where(table => table.Name != "map_data"), table => Assert.NotNull(table.Get(Data.specData)));
        Assert.Equal(1000, OptionDataManager.DefaultCoin);
        Assert.Equal("The Kitchen", Data.GetLocalizeString("EPISODE_NAME_1"));
        Assert.NotEmpty(Data.GetCollectDataList());
        Assert.NotEmpty(Data.GetLangValue(Data.GetDialogSpec(1, -1)!.key));
    }

    [Fact]
    public void EveryRewardHasAPicture()
    {
        AppFolders.Use(writableFolder: AppFolders.Writable);
        Data.LoadLocalSpecData();

        // Several rows may give the same item, so each kind is looked up once.
        Assert.All(Data.specData.reward!.Select(row => (ItemType)row.item_id).Distinct(), item => Assert.NotNull(Sprites.Get(MNRes.GetRewardSprite(item))));
    }
}
