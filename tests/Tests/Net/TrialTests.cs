/*
 * Checks which trial group the server gives to a fixed row of players, with the trial switched on
 * and then off. The test writes the options into an assets folder of its own, and each round of
 * questions starts a server and stops it again, so the server meets the options just written.
 */
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Net;

public sealed class TrialTests : ServerTest
{
    /// <summary>
    /// The trial groups of the first players, one letter each. If they differ after a change to the code, players in a running
    /// trial would change groups.
    /// </summary>
    const string Groups = "deeacedabaeaeaeacecebacdedcbaccbadddabca";

    [Fact]
    public async Task EachPlayerHasAGroupForGood()
    {
        string assets = Path.Combine(ServerFolder, "assets");
        Directory.CreateDirectory(Path.Combine(assets, "SpecData", "Prod"));
        // Only the options differ from the game's real assets, so the texts are linked and not
        // copied.
        Directory.CreateSymbolicLink(Path.Combine(assets, "texts"), Path.Combine(AppFolders.Assets, "texts"));
        Switch(on: 1, groups: 9);
        AppFolders.Use(AppFolders.Writable, assets);
        Assert.Equal(Groups, string.Concat(await Ask()));

        Switch(on: 0, groups: 9);
        Assert.Equal(["none"], (await Ask()).Distinct());

        void Switch(int on, int groups) => DataEncryption.EncryptObjectToJsonFile(new SpecOptionData[]
        {
            new() { option_id = "ABTEST_ON", option_value = $"{on}" }, new() { option_id = "ABTEST_NAME", option_value = "SHOP_TEST" },
            new() { option_id = "ABTEST_POOL_COUNT", option_value = $"{groups}" },
        }, Path.Combine(assets, "SpecData", "Prod", "option.bin"));
    }

    /// <summary>
    /// Player i logs in with the number 10,000,000 + i, and the reply takes place i in the list. So
    /// the fourth letter of Groups, "a", belongs to 10,000,003.
    /// </summary>
    async Task<List<string>> Ask()
    {
        string server = StartServer().ToString();
        var groups = new List<string>();
        for (int i = 0; i < Groups.Length; i++)
        {
            var player = await PlainClient.Post(server, "user/login", $$"""{"device_id":"{{i}}","auth_platform":"guest","uid":{{10_000_000 + i}}}""");
            var reply = await PlainClient.Post(server, "user/getABTestInfo", "{}", (string)player["data"]!["token"]!);
            groups.Add((string)reply["data"]!["test_type"]!);
        }
        StopServer();
        return groups;
    }
}
