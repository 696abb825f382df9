using Xunit;

namespace Velmorra.Tests.Net;

public sealed class LevelPathTests : ServerTest
{
    /// <summary>The level editor's paths need no login, and write files. So the game's own server must not have them.</summary>
    [Theory]
    [InlineData("tool/loadData")]
    [InlineData("tool/saveData")]
    public async Task The_games_own_server_gives_no_level_away_and_takes_none(string path)
    {
        string server = StartServer().ToString();
        Assert.Equal(404, (int)(await PlainClient.Post(server, path, """{"id":1}"""))["code"]!);
    }
}
