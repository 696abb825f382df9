/*
 * Checks which copy of a design table the game reads: the downloaded one, the shipped one or, if
 * neither can be read, the defaults in the code. The tests lay out both copies and a list of
 * versions, damage or outdate some of them, load, and then look at a value that differs between
 * the copies. A version that falls back to that of the shipped table is the sign that the download
 * will be fetched again.
 */
using Velmorra.Data;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Data.Spec;

public class SpecLoadTests : SpecTest
{
    /// <summary>
    /// The two copies differ from each other and from the default of 5, so the value of
    /// LifeMaxCount tells which source was read.
    /// </summary>
    const string Shipped = """[{"option_id":"LIFE_MAX_COUNT","option_value":"6"}]""";
    const string Downloaded = """[{"option_id":"LIFE_MAX_COUNT","option_value":"7"}]""";

    static string DownloadedFile => Path.Combine(SpecDataSavePath.PersistentDataSavePath, "option.bin");

    /// <summary>
    /// Saves the versions of the downloaded tables in the writable folder, beside those tables.
    /// </summary>
    static void WriteVersions(string rows) => DefaultSpecDataSaver.Save(Json.Read<List<PacketDataSpecDataVersion>>(rows), false, "version.bin");

    /// <summary>
    /// Each case changes one thing: the first the program's version, the second the version of the
    /// shipped table. Either must be enough to drop the download.
    /// </summary>
    [Theory]
    [InlineData("1.0.1", 1)]
    [InlineData(null, 2)]
    public void TheDownloadedCopyComesFirstUntilTheProgramOrItsTablesChange(string? program, int tables)
    {
        Load(("option", Shipped));
        Download("option", Downloaded);
        Data.LoadLocalSpecData();
        Assert.Equal(7, OptionDataManager.LifeMaxCount);

        AppVersion.Text = program ?? AppVersion.Text;
        SpecVersions.Save([new() { spec_name = "option", version = tables }], saveInAssetsFolder: true);
        Data.LoadLocalSpecData();
        Assert.Equal(6, OptionDataManager.LifeMaxCount);
        // The outdated copy is deleted, not just passed over, so a later start can't pick it up
        // again.
        Assert.False(File.Exists(DownloadedFile));
    }

    public static TheoryData<string> Damages => ["truncated", "foreign", "empty", "other table"];

    /// <summary>
    /// Only the file of option is damaged. Its version falls from 4 to 1, while shop keeps its 5,
    /// so one bad file doesn't cause the other tables to be fetched again.
    /// </summary>
    [Theory]
    [MemberData(nameof(Damages))]
    public void ADamagedDownloadGivesWayToTheShippedTableAndIsFetchedAgain(string damage)
    {
        Load(("option", Shipped));
        Download("option", Downloaded);
        WriteVersions("""[{"id":1,"spec_name":"option","version":4},{"id":2,"spec_name":"shop","version":5}]""");
        // The last case is encrypted correctly but holds a single object instead of a list of
        // rows, so it fails only after decryption.
        byte[] content = damage switch
        {
            "truncated" => File.ReadAllBytes(DownloadedFile)[..^16],
            "foreign" => "{\"not\":\"ours, and long enough\"}"u8.ToArray(),
            "empty" => [],
            _ => DataEncryption.EncryptBytes("{\"id\":1}"u8.ToArray()),
        };
        File.WriteAllBytes(DownloadedFile, content);

        Data.LoadSpecData(isLoadLocalData: true, null);

        Assert.Equal(6, OptionDataManager.LifeMaxCount);
        Assert.Equal((1, 5), (Data.GetSpecVersion("option"), Data.GetSpecVersion("shop")));
    }

    [Fact]
    public void HoweverManyFilesAreGarbledTheStartGoesOn()
    {
        AppFolders.Use(writableFolder: AppFolders.Writable);
        Data.LoadLocalSpecData();
        // Saves the loaded tables as if they had been downloaded, to have a file of each to
        // garble.
        foreach (var table in SpecTable.All.Where(table => table.Name != "map_data"))
            table.Save(table.Get(Data.specData), saveInAssetsFolder: false);
        SpecVersions.Save([.. SpecTable.All.Select(table => new PacketDataSpecDataVersion { spec_name = table.Name, version = 7 })]);

        // The fixed seed gives the same offsets on each run.
        var random = new SubtractiveRandom(5);
        // The list of versions is spared, because the test needs to see which of its entries are
        // set back.
        foreach (var file in Directory.GetFiles(SpecDataSavePath.PersistentDataSavePath).Where(file => !file.EndsWith("version.bin", StringComparison.Ordinal)))
        {
            var content = File.ReadAllBytes(file);
            // XOR with a value other than zero changes the byte whatever it was.
            content[random.Next(content.Length)] ^= 0x55;
            File.WriteAllBytes(file, content);
        }
        Data.LoadSpecData(isLoadLocalData: true, null);

        Assert.All(SpecTable.All.Where(table => table.Name != "map_data"), table => Assert.NotNull(table.Get(Data.specData)));
        // No level file was saved or garbled, so the levels keep version 7, while shop falls back
        // to 1.
        Assert.Equal((7, 1), (Data.mapDataVersion, Data.GetSpecVersion("shop")));
    }

    [Fact]
    public void WithoutAnyReadableFileTheGameStartsOnDefaults()
    {
        Directory.CreateDirectory(SpecDataSavePath.AssetsSavePath);
        // One table is there but unreadable and the others have no file, so both kinds of failure
        // are met in one load.
        File.WriteAllText(Path.Combine(SpecDataSavePath.AssetsSavePath, "reward.bin"), "x");

        Data.LoadLocalSpecData();

        Assert.Equal((5, null, ""), (OptionDataManager.LifeMaxCount, Data.GetMapData(), Data.GetLocalizeString("PLAY")));
        // Without a row for the program's version there is no cap on levels.
        Assert.False(Data.IsOverMaxLevel(1));
        Assert.Empty(Data.GetRewardDataList(1));
        Assert.Empty(Data.GetCollectDataList());
    }

    [Fact]
    public void ADamagedLevelComesFromTheShippedCopyAndAsksForNewLevels()
    {
        Load(("map_data", """[{"id":1,"moves":20}]"""));
        Download("map_data", """[{"id":1,"moves":30}]""");
        WriteVersions("""[{"spec_name":"map_data","version":9}]""");
        Assert.Equal(30, MapDataLoader.Load(1)?.moves);

        // Levels lie in one file each, so tearing level 1 leaves the rest of the download alone.
        File.WriteAllText(Path.Combine(SpecDataSavePath.PersistentDataSavePath, "map_data", "1.bin"), "torn");
        Assert.Equal(20, MapDataLoader.Load(1)?.moves);
        // The order matters: reading the torn level above is what reveals the damage, and this
        // load then gives the levels version 1 instead of 9.
        Data.LoadSpecData(isLoadLocalData: false, null);
        Assert.Equal(1, Data.mapDataVersion);
    }

    [Fact]
    public void EncryptedTextsComeBackAndOthersGiveNothing()
    {
        Assert.Equal("héllo", DataEncryption.DecryptString(DataEncryption.EncryptString("héllo")));
        // An empty text stays empty, while a text that can't be decrypted gives null instead of an
        // exception.
        Assert.Equal(["", null, null], new[] { "", "abcde", "abcd" }.Select(DataEncryption.DecryptString));
    }

    [Theory]
    [InlineData(null, 5)]
    [InlineData("8", 8)]
    [InlineData(" 8 ", 8)]
    [InlineData("-1", -1)]
    [InlineData("3.5", 5)]
    [InlineData("eight", 5)]
    [InlineData("", 5)]
    public void AnOptionThatIsNoNumberHasItsDefault(string? value, int expected)
    {
        // The null case writes a table without any row, not a row with a null value.
        Load(("option", value == null ? "[]" : Json.Write(new[] { new SpecOptionData { option_id = "LIFE_MAX_COUNT", option_value = value } })));

        Assert.Equal(expected, OptionDataManager.LifeMaxCount);
    }
}
