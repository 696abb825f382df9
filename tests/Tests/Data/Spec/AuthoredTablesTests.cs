/*
 * Copies the authored assets into a temporary folder, plants mistakes or changes in the copy and
 * runs the Tables tool on it as a process of its own. The tests judge the tool by its exit code,
 * by what it writes to standard error and by the shipped folder it leaves. Each test first calls
 * CopyAuthored, then overwrites files, then calls Check, because a planted mistake only stands out
 * among tables that are otherwise complete.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Data.Spec;

/// <summary>The build's check of the authored tables, fed with mistakes that designers make.</summary>
public sealed class AuthoredTablesTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so each case has a folder of its own and no
    /// planted mistake reaches another one.
    /// </summary>
    readonly string assets = Directory.CreateTempSubdirectory("velmorra-test-").FullName;

    /// <summary>Tables with mistakes in their rows (null: the file is missing), and what the check says about each.</summary>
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
            ("shop_coin", """[{"id":"Life_Max","reward_group_id":101}]""", "row 1, price: a product costs coins"),
            ("comeback_reward", """[{"id":1,"reward_group_id":99999}]""", "row 1, reward_group_id: reward group 99999 has no row"),
            ("shop_promotion", "[]", "shows nothing to tier 5"),
            ("job_build", "[]", "needs the builds of job, in their order and with their boxes"),
            ("mobile_version", """[{"id":1,"max_level":9999,"max_episode":1}]""", "row 1, max_level: there is no level"),
            ("collect_album", """[{"id":1,"title_name":"Album_Nowhere"}]""", "row 1, title_name: there is no text Album_Nowhere"),
        ],
    ];

    /// <summary>
    /// The mistakes of a set are planted together and looked for in the output of a single run, so
    /// the tool must go on checking after the first mistake it finds.
    /// </summary>
    [Theory]
    [MemberData(nameof(Mistakes))]
    public void EveryMistakeIsNamedAndNothingShips((string Table, string? Rows, string Told)[] mistakes)
    {
        CopyAuthored();
        foreach (var (table, rows, _) in mistakes)
        {
            var file = Path.Combine(assets, "tables", table + ".json");
            // The copy has brought the authored file along, so a missing table has to be made by
            // deleting it.
            if (rows == null) File.Delete(file);
            else File.WriteAllText(file, rows);
        }

        var (exitCode, said) = Check();

        Assert.Equal(1, exitCode);
        // Asks only that these messages occur. Further messages may stand beside them, since a
        // table cut down to one row can also break rules that other tables depend on.
        Assert.All(mistakes, mistake => Assert.Contains($"assets/tables/{mistake.Table}.json : error TABLE1: {mistake.Told}", said));
        // One mistake is enough to hold back the whole output, including the tables that are
        // correct.
        Assert.False(Directory.Exists(Path.Combine(assets, "shipped")));
    }

    /// <summary>
    /// Plants two mistakes in the levels: a board whose slots hold nothing but commas, and a second
    /// file for level 1. The first is reported for its file, the second for the folder.
    /// </summary>
    [Fact]
    public void A_level_that_is_half_done_or_there_twice_is_named()
    {
        CopyAuthored();
        File.WriteAllText(Path.Combine(assets, "levels", "900.json"), """{"id":900,"board":{"width":9,"height":9,"slots":",,","blocks":""}}""");
        string first = LevelFile.In(Path.Combine(assets, "levels"))[0];
        // File.Copy throws if the target exists, so the first level file must have a name other
        // than 1, yet count as level 1. Otherwise the copy would fail or there would be no
        // duplicate to report.
        File.Copy(first, Path.Combine(assets, "levels", "1" + Path.GetExtension(first)));

        var (exitCode, said) = Check();

        Assert.Equal(1, exitCode);
        Assert.Contains("assets/levels/900.json : error TABLE1: level 900: slots: there is no cell yet", said);
        Assert.Contains("assets/levels : error TABLE1: level 1 has more than one file", said);
    }

    /// <summary>
    /// English is the measure for the other languages. German lacks A, writes the place in B as
    /// {count} instead of {Count}, which shows that case matters, and has a C that English doesn't
    /// know.
    /// </summary>
    [Fact]
    public void TextsThatALanguageLacksAreNamed()
    {
        CopyAuthored();
        // Removes the copied English texts, so that the comparison is between the few keys written
        // below and nothing else.
        Directory.Delete(Path.Combine(assets, "texts"), recursive: true);
        Write("en", """{"A":"Take {0}","B":"{Count} more"}""");
        Write("de", """{"B":"Noch {count}","C":"Ja"}""");

        var (exitCode, said) = Check();

        Assert.Equal(1, exitCode);
        Assert.All(["A is missing", "B has other places than in en: {Count} more", "C isn't in en"],
            told => Assert.Contains($"assets/texts/de/a.json : error TABLE1: {told}", said));

        // Creates the language's folder first, since the whole texts folder was deleted above and
        // File.WriteAllText creates no folders.
        void Write(string language, string texts)
        {
            string folder = Path.Combine(assets, "texts", language);
            Directory.CreateDirectory(folder);
            File.WriteAllText(Path.Combine(folder, "a.json"), texts);
        }
    }

    /// <summary>
    /// Each row holds what it changes in a correct line of the story and, after the arrow, the mistake that must be reported.
    /// </summary>
    [Theory]
    [InlineData("""
        "talker_name":"Vex"                                             => talker_name: Vex is nobody
        "show_charcter_name":"Vexa_Mom", "cha_anim":"Sad_Sad"           => show_charcter_name: is one name, or four
        "text":"{phne}Hi"                                               => text: {phne} is no marker
        "text":"{bg}Hi", "background":"Nowhere"                         => background: there is no picture Nowhere
        "key":7                                                         => key: text 7 has other markers in another language
        """)]
    [InlineData("""
        "step":1, "prob_id":-1                                          => background: the intro stays black
        "step":2, "prob_id":1
        "step":2                                                        => prob_id: is another one than that of its scene
        "step":3, "prob_id":1                                           => prob_id: scene 2 plays there already
        "step":4, "prob_id":2, "pre_prob_id":0                          => pre_prob_id: is -100, or the prop before which the scene plays
        "step":5, "prob_id":3, "text":"{phone}"                         => text: {phone} stands alone, with a nickname
        "step":6, "prob_id":4, "dialog_type":"Message"                  => text: a chat begins with {message} and a nickname
        "step":7, "prob_id":5, "q_parent_id":1                          => q_parent_id: line 1 is not in the scene
        "step":9, "prob_id":6, "pre_prob_id":6, "text":"{on_6}Hi"       => text: {on_6} finds nothing to switch on
        "step":8, "prob_id":100                                         => prob_id: the ending never plays: prop 6, the last one, has no scene
        """)]
    [InlineData("""
        "step":1, "prob_id":6, "pre_prob_id":6
        "step":2, "prob_id":6
        "step":3, "prob_id":100                                         => prob_id: whoever skips the scene before prop 6, the last one, never sees the ending
        """)]
    public void AStoryThatCantBePlayedIsNamed(string story)
    {
        CopyAuthored();
        // A line with an arrow gives two parts and a line without one gives a single part, which
        // marks a row that must pass. TrimEntries also takes off the padding before the arrow.
        var rows = story.Split('\n').Select(line => line.Split("=>", StringSplitOptions.TrimEntries)).ToList();
        // The changes of a row stand last in its object and repeat keys given before, so this
        // relies on the later of two equal keys winning: "pre_prob_id":-100 followed by
        // "pre_prob_id":6 reads as 6. The ids count from 1 like the row numbers in the messages.
        Write("dialog", rows.Select((row, i) => $$"""
            {"id":{{i + 1}},"group_id":1,"pre_prob_id":-100,"text":"Hi","talker_name":"Vexa","pos":"Left","show_charcter_name":"None","cha_anim":"Sad","sb_type":"Basic","dialog_type":"Basic",{{row[0]}}}
            """));
        // The authored interactions would refer to story lines that were just replaced, so the
        // table is emptied.
        Write("interaction", []);
        // Text 7 has the marker {init} in English but not in Korean. That is the mistake which the
        // row with "key":7 must run into.
        Write("dialog_localization", ["""{"id":7,"key":"7","en":"{init}Hi","kr":"Hi"}"""]);
        Write("dialog_localization_ja_de", ["""{"id":7,"key":"7","ja":"{init}Hi","de":"{init}Hi"}"""]);

        var (_, said) = Check();

        // The list pattern matches rows of exactly two parts, so rows without an arrow are skipped
        // here.
        for (int i = 0; i < rows.Count; i++)
            if (rows[i] is [_, var told]) Assert.Contains($"assets/tables/dialog.json : error TABLE1: row {i + 1}, {told}", said);
        // Splitting at a word gives one piece more than the word occurs. The count must equal the
        // number of arrows, so a message about a row without an arrow, or about another table,
        // fails the test. It holds only while no message has the word "error" in its own text.
        Assert.Equal(rows.Count(row => row.Length > 1), said.Split("error").Length - 1);

        void Write(string table, IEnumerable<string> lines) =>
            File.WriteAllText(Path.Combine(assets, "tables", table + ".json"), $"[{string.Join(',', lines)}]");
    }

    /// <summary>Games load a table again only if its version is higher. So a change that undoes the last one raises it, too.</summary>
    [Fact]
    public void EachChangeRaisesTheVersionOfItsTable()
    {
        CopyAuthored();
        string level = LevelFile.In(Path.Combine(assets, "levels"))[0], text = File.ReadAllText(level);
        // The middle content sets a 1 in front of the number of moves, and the third is the first
        // again. ToList runs the three builds once and in this order; a lazy sequence would build
        // anew each time the loop below reads it.
        var builds = new[] { text, text.Replace("moves    ", "moves    1"), text }.Select(Build).ToList();

        // Pairs each build with the next one: first with second, then second with third.
        foreach (var (before, after) in builds.Zip(builds.Skip(1)))
        {
            // Except compares name and version together, so what remains are the rows whose
            // version changed. Only the levels may be among them.
            Assert.Equal(["map_data"], after.Except(before).Select(static row => row.Name));
            // The new version must lie above the highest version of all tables in the build
            // before, not just above that of map_data.
            Assert.True(after.Single(static row => row.Name == "map_data").Version > before.Max(static row => row.Version));
        }

        // Builds into the same shipped folder each time, so the output of the last build is still
        // there when the next one starts.
        List<(string? Name, int Version)> Build(string content)
        {
            File.WriteAllText(level, content);
            Assert.Equal((0, ""), Check());
            // AppFolders is static. The finally block below sets it back even if loading throws,
            // so that other code doesn't go on reading from this temporary folder.
            AppFolders.Use(assetsFolder: Path.Combine(assets, "shipped"));
            try { return [.. SpecVersions.LoadShipped().Select(static row => (row.spec_name, row.version))]; }
            finally { AppFolders.Reset(); }
        }
    }

    /// <summary>
    /// Copies only the files directly inside each folder, and only the English texts. File.Copy
    /// doesn't overwrite, so a second call in the same test would throw.
    /// </summary>
    void CopyAuthored()
    {
        foreach (var folder in new[] { "tables", "levels", "art/rooms", "art/people", "art/story", "skeletons", "texts/en" })
        {
            Directory.CreateDirectory(Path.Combine(assets, folder));
            foreach (var file in Directory.GetFiles(Path.Combine(Repository(), "assets", folder)))
                File.Copy(file, Path.Combine(assets, folder, Path.GetFileName(file)));
        }
    }

    (int ExitCode, string Said) Check()
    {
        // The path from the test project to the running tests, such as bin/Debug and the
        // framework's folder, is reused below for the tool. So the tool must have been built with
        // the same configuration and framework as the tests.
        var build = Path.GetRelativePath(Path.Combine(Repository(), "tests", "Tests"), AppContext.BaseDirectory);
        // The dotnet command sets DOTNET_HOST_PATH for processes it starts. Without it, the dotnet
        // found on the search path is used.
        using var tool = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
        {
            ArgumentList = { Path.Combine(Repository(), "tools", "Tables", build, "Tables.dll"), assets, Path.Combine(assets, "shipped") },
            RedirectStandardError = true,
        })!;
        // Reads to the end before waiting. The other way round, a tool that fills the pipe would
        // wait for a reader while the test waits for its exit.
        var said = tool.StandardError.ReadToEnd();
        tool.WaitForExit();
        return (tool.ExitCode, said);
    }

    /// <summary>
    /// The compiler fills in the path of this source file. The first of the five steps up drops the
    /// file name, the others leave Spec, Data, Tests and tests, so moving the file to another depth
    /// changes the number needed.
    /// </summary>
    static string Repository([CallerFilePath] string thisFile = "") => Path.GetFullPath(Path.Combine(thisFile, "../../../../.."));

    public void Dispose() => Directory.Delete(assets, recursive: true);
}
