/*
 * Checks that preferences and other written files survive restarts, refused writes, damage and
 * locks, and that AesEcb restores what it encrypted. Preferences is static, so Reset plays the
 * part of a restart: it drops what is in memory, and the next read comes from disk. Writes are
 * made to fail by putting a folder where the temporary file, the path plus ".tmp", has to go. The
 * tests also rely on the copies beside the file, ".old" for the previous content and ".damaged"
 * for an unreadable one.
 */
using System.Security.Cryptography;
using System.Text;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Storage;

public sealed class FileTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test case and disposes it afterwards, so each case has
    /// its own TemporaryFolders.
    /// </summary>
    readonly TemporaryFolders folders = new();

    public void Dispose() => folders.Dispose();

    [Fact]
    public void PreferencesSurviveARestartOnceFlushed()
    {
        Preferences.SetString("name", "Mila");
        Preferences.SetInt("level", 12);
        Preferences.SetBool("music", true);
        Preferences.SetInt("gone", 1);
        Preferences.Delete("gone");
        Preferences.Flush();
        // Set after the flush and lost in the reset, which is why 12 is expected below and not 13.
        Preferences.SetInt("level", 13);
        Preferences.Reset();

        Assert.Equal(("Mila", 12, true), (Preferences.GetString("name"), Preferences.GetInt("level"), Preferences.GetBool("music")));
        Assert.Equal((9, false), (Preferences.GetInt("name", 9), Preferences.Has("gone")));

        Preferences.DeleteAll();
        Preferences.Flush();
        Preferences.Reset();
        Assert.False(Preferences.Has("name"));
    }

    [Fact]
    public void PreferencesReachTheDiskAtQuitEvenAfterARefusedWrite()
    {
        // While this folder stands, both flushes are refused. The value must stay pending, so that
        // the quit signal can write it once the folder is gone.
        var blocker = Directory.CreateDirectory(Path.Combine(AppFolders.Writable, "preferences.json.tmp"));
        Preferences.SetInt("level", 12);
        Preferences.FlushInBackground();
        Preferences.Flush();

        blocker.Delete();
        AppSignals.RaiseQuit();
        Preferences.Reset();

        Assert.Equal(12, Preferences.GetInt("level"));
    }

    [Theory]
    [InlineData("{\"level\":1")]
    [InlineData("[1,2]")]
    [InlineData("")]
    [InlineData("""{"level":1,"level":2}""")]
    public void AnUnreadablePreferenceFileIsSetAsideAndTheOneBeforeItUsed(string content)
    {
        var path = Path.Combine(AppFolders.Writable, "preferences.json");
        File.WriteAllText(path, content);
        // There is no older copy yet, so the caller's default is returned.
        Assert.Equal(5, Preferences.GetInt("level", 5));

        // Two flushes are needed: the second puts 7 into the file and moves 6 into the older copy,
        // which is the value expected after the damage.
        foreach (int level in new[] { 6, 7 })
        {
            Preferences.SetInt("level", level);
            Preferences.Flush();
        }
        File.WriteAllText(path, content);
        // The second round shows that the recovered value is still found at the start after the
        // one that set the damaged file aside.
        for (int start = 0; start < 2; start++)
        {
            Preferences.Reset();
            Assert.Equal(6, Preferences.GetInt("level"));
        }
        Assert.Equal(content, File.ReadAllText(path + ".damaged"));
    }

    /// <summary>
    /// One byte of the file isn't valid text. The game must use the older copy of the file. If there is none, it must still read
    /// the rest of the damaged file.
    /// </summary>
    [Fact]
    public void BytesThatAreNoTextMakeAPreferenceFileUnreadable()
    {
        Preferences.SetInt("level", 12);
        foreach (string name in new[] { "Ann", "Mila" })
        {
            Preferences.SetString("name", name);
            Preferences.Flush();
        }
        string path = Path.Combine(AppFolders.Writable, "preferences.json");
        byte[] content = File.ReadAllBytes(path);
        // The byte 0xff never occurs in UTF-8. The only capital M is in "Mila", so just that name
        // is damaged and "level" stays readable.
        content[Array.IndexOf(content, (byte)'M')] = 0xff;
        File.WriteAllBytes(path, content);
        Preferences.Reset();

        Assert.Equal("Ann", Preferences.GetString("name"));
        Assert.Equal(content, File.ReadAllBytes(path + ".damaged"));

        // With the older copy gone, the damaged file is the only source left, and 12 must still be
        // read from it.
        File.Delete(path + ".old");
        File.WriteAllBytes(path, content);
        Preferences.Reset();
        Assert.Equal(12, Preferences.GetInt("level"));
    }

    /// <summary>
    /// A backup or a virus scanner holds the file only for a moment, so the game must wait. If the file stays locked, the game must
    /// not start, since it would begin anew and overwrite the file.
    /// </summary>
    [Theory]
    [InlineData(200)]
    [InlineData(4000)]
    public async Task APreferenceFileThatAnotherProgramHoldsIsWaitedForOrLeftAlone(int milliseconds)
    {
        var path = Path.Combine(AppFolders.Writable, "preferences.json");
        File.WriteAllText(path, """{"level":7}""");
        var holder = new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        var release = Task.Delay(milliseconds).ContinueWith(_ => holder.Dispose());

        // The wait inside Preferences must outlast 200 ms but give up before 4000 ms. The 2000
        // here only tells the two rows apart.
        if (milliseconds < 2000) Assert.Equal(7, Preferences.GetInt("level"));
        else Assert.Contains(path, Assert.Throws<HopelessException>(Preferences.Open).Message);

        // The file can be read again only after the holder is disposed. That it still says 7
        // proves the failed start didn't overwrite it.
        await release;
        Preferences.Reset();
        Assert.Equal(7, Preferences.GetInt("level"));
    }

    [Fact]
    public void ARefusedWriteIsToldOnceUntilOneHasWorked()
    {
        var path = Path.Combine(AppFolders.Writable, "preferences.json");
        for (int time = 0; time < 2; time++)
        {
            var blocker = Directory.CreateDirectory(path + ".tmp");
            Preferences.SetInt("level", time);
            Preferences.Flush();
            // The first call takes the report and the second finds none. The second round of the
            // loop shows that a write that worked allows a new report.
            Assert.Equal((path, null), (Preferences.TakeRefusal(), Preferences.TakeRefusal()));

            blocker.Delete();
            // No flush is called here, so the write must be repeated on its own. From the second
            // round on the file already exists, so its content has to be checked too.
            Assert.True(SpinWait.SpinUntil(() => File.Exists(path) && File.ReadAllText(path).Contains($":{time}", StringComparison.Ordinal),
                TimeSpan.FromSeconds(20)), "nobody tried again");
        }
    }

    [Fact]
    public void AFailedWriteKeepsTheOldContent()
    {
        var path = Path.Combine(AppFolders.Writable, "new folder", "a.txt");
        SafeFile.WriteText(path, "old");
        Directory.CreateDirectory(path + ".tmp");

        Assert.ThrowsAny<Exception>(() => SafeFile.WriteText(path, "new"));
        Assert.Equal("old", File.ReadAllText(path));
    }

    [Theory]
    [InlineData(16, 16)]
    [InlineData(32, 5)]
    public void EncryptedBytesComeBackAndForeignOnesAreRefused(int keyLength, int textLength)
    {
        var cipher = new AesEcb(Encoding.ASCII.GetBytes(new string('k', keyLength)));
        var plain = Encoding.ASCII.GetBytes(new string('x', textLength));
        var encrypted = cipher.Encrypt(plain);

        // Padding adds 1 to 16 bytes, so a full block grows by a whole one: 16 bytes become 32,
        // and 5 become 16.
        Assert.Equal(textLength / 16 * 16 + 16, encrypted.Length);
        Assert.Equal(plain, cipher.Decrypt(encrypted));
        // Without its first byte the input is 31 or 15 bytes long, no multiple of the 16-byte
        // block.
        Assert.ThrowsAny<CryptographicException>(() => cipher.Decrypt(encrypted.AsSpan(1)));
        Assert.Throws<ArgumentException>(() => new AesEcb(new byte[20]));
    }
}
