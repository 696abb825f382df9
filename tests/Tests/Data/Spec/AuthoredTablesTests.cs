using System.Diagnostics;
using System.Runtime.CompilerServices;
using Xunit;

namespace Velmorra.Tests.Data.Spec;

/// <summary>The build's check of the authored tables, fed with mistakes that designers make.</summary>
public sealed class AuthoredTablesTests : IDisposable
{
    readonly string assets = Directory.CreateTempSubdirectory("velmorra-test-").FullName;

    /// <summary>Tables with a mistake (null is no file) and what is said about them.</summary>
    public static TheoryData<(string Table, string? Rows, string Told)[]> Mistakes =>
    [
        [
            ("option", """[{"id":1,"option_id":"DEFAULT_COIN","option_value":1000}]""", "row 1, option_value: a text stands in quotation marks"),
            ("shop", """[{"id":1},{"id":2,"prize":5}]""", "row 2, prize: there is no such field"),
            ("reward", """[{"id":null}]""", "row 1, id: null is no Int32"),
            ("shop_coin", """[{"id":"Life_Min"}]""", "row 1, id: Life_Min is none of Life_Max"),
            ("job", "{}", "a table is a list of rows"),
            ("bts", null, "the table is missing"),
        ],
        [
            ("item", "[]", "needs a row 7: without it nobody can use BoosterHammer"),
            ("collection_event", """[{"id":1,"collection_group_id":1,"start_weekday":1,"end_weekday":6}]""", "weekday 7 needs one collection"),
            ("season_pass", """[{"id":1,"goal_value":5}]""", "counts its levels from 0 without a gap"),
            ("continue_info", """[{"id":1,"price":500,"extra_move":5,"pre_booster_list":"10|2"}]""", "row 1, pre_booster_list: write pairs of one digit each"),
            ("comeback_reward", """[{"id":1,"reward_group_id":99999}]""", "row 1, reward_group_id: reward group 99999 has no row"),
            ("shop_promotion", "[]", "shows nothing to tier 5"),
            ("mobile_version", """[{"id":1,"max_level":9999,"max_episode":1}]""", "row 1, max_level: there is no level"),
        ],
    ];

    [Theory]
    [MemberData(nameof(Mistakes))]
    public void EveryMistakeIsNamedAndNothingShips((string Table, string? Rows, string Told)[] mistakes)
    {
        CopyAuthored();
        foreach (var (table, rows, _) in mistakes)
        {
            var file = Path.Combine(assets, "tables", table + ".json");
            if (rows == null) File.Delete(file);
            else File.WriteAllText(file, rows);
        }

        var (exitCode, said) = Check();

        Assert.Equal(1, exitCode);
        Assert.All(mistakes, mistake => Assert.Contains($"assets/tables/{mistake.Table}.json : error TABLE1: {mistake.Told}", said));
        Assert.False(Directory.Exists(Path.Combine(assets, "shipped")));
    }

    [Fact]
    public void A_level_that_is_half_done_or_there_twice_is_named()
    {
        CopyAuthored();
        File.WriteAllText(Path.Combine(assets, "levels", "900.json"), """{"id":900,"board":{"width":9,"height":9,"slots":",,","blocks":""}}""");
        File.Copy(Path.Combine(assets, "levels", "001.txt"), Path.Combine(assets, "levels", "1.txt"));

        var (exitCode, said) = Check();

        Assert.Equal(1, exitCode);
        Assert.Contains("assets/levels/900.json : error TABLE1: level 900: slots: there is no cell yet", said);
        Assert.Contains("assets/levels : error TABLE1: level 1 has more than one file", said);
    }

    void CopyAuthored()
    {
        foreach (var folder in new[] { "tables", "levels" })
        {
            Directory.CreateDirectory(Path.Combine(assets, folder));
            foreach (var file in Directory.GetFiles(Path.Combine(Repository(), "assets", folder)))
                File.Copy(file, Path.Combine(assets, folder, Path.GetFileName(file)));
        }
    }

    (int ExitCode, string Said) Check()
    {
        var build = Path.GetRelativePath(Path.Combine(Repository(), "tests", "Tests"), AppContext.BaseDirectory);
        using var tool = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
        {
            ArgumentList = { Path.Combine(Repository(), "tools", "Tables", build, "Tables.dll"), assets, Path.Combine(assets, "shipped") },
            RedirectStandardError = true,
        })!;
        var said = tool.StandardError.ReadToEnd();
        tool.WaitForExit();
        return (tool.ExitCode, said);
    }

    static string Repository([CallerFilePath] string thisFile = "") => Path.GetFullPath(Path.Combine(thisFile, "../../../../.."));

    public void Dispose() => Directory.Delete(assets, recursive: true);
}
