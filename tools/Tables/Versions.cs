using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using Velmorra.Data;

namespace Velmorra.Tables;

/// <summary>
/// Gives each table its version: a time in minutes since 1970, which is later after each change. Games load a table from their server if
/// it has a higher version there, and other rows.
/// </summary>
static class Versions
{
    /// <param name="last">The versions of the last copy. A table that has changed since gets a higher one, even if the change was undone.</param>
    public static List<PacketDataSpecDataVersion> Of(ResGetSpecAllData tables, string assets, List<PacketDataSpecDataVersion> last)
    {
        int next = Math.Max(LastChange(assets), last.Select(row => row.version).DefaultIfEmpty().Max() + 1);
        var versions = SpecTable.All
            .Select((table, i) => new PacketDataSpecDataVersion { id = i + 1, spec_name = table.Name, content = PacketDataSpecDataVersion.HashOf(table.Get(tables)) }).ToList();
        foreach (var row in versions)
            row.version = last.Find(old => old.spec_name == row.spec_name && old.content == row.content)?.version ?? next;

        // The server adds to this version each week. It stays low, so that games that are newer than their server load the new row, too.
        versions.Find(row => row.spec_name == nameof(tables.league))!.version = 1;
        return versions;
    }

    /// <summary>
    /// The time of the last commit that changed tables or levels, so that all who build the same files get the same versions. The present
    /// if there are changes that aren't committed, or if git doesn't know the files.
    /// </summary>
    static int LastChange(string assets)
    {
        _ = long.TryParse(Git(assets, "log", "-1", "--first-parent", "--format=%ct"), CultureInfo.InvariantCulture, out long seconds);
        int commit = (int)(seconds / 60), now = (int)(DateTimeOffset.UtcNow.ToUnixTimeSeconds() / 60);
        return commit > 0 && Git(assets, "status", "--porcelain") == "" ? commit : Math.Max(now, commit + 1);
    }

    /// <summary>Returns what git says about the tables and levels. Null if it fails or isn't installed.</summary>
    static string? Git(string assets, params string[] command)
    {
        try
        {
            using var git = Process.Start(new ProcessStartInfo("git", ["--no-optional-locks", "-C", assets, .. command, "--", "tables", "levels"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            // If nobody read its warnings, git would wait for ever after too many of them.
            git.BeginErrorReadLine();
            string answer = git.StandardOutput.ReadToEnd();
            git.WaitForExit();
            return git.ExitCode == 0 ? answer : null;
        }
        catch (Win32Exception) { return null; }
    }
}
