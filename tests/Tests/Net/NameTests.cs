/*
 * Offers each name to a running server twice, as a rename and at a new device's first login, and
 * expects the same verdict. A refused name leaves "Player" in the record, and login still
 * succeeds.
 */
using System.Text.Json.Nodes;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>The names that the server lets players have.</summary>
public class NameTests : ServerTest
{
    /// <summary>
    /// Fourteen letters pass and fifteen don't. "Player" is itself refused, which only the check of
    /// the reply's data can show, since the record reads "Player" either way.
    /// </summary>
    [Theory]
    [InlineData("Rosalind", true)]
    [InlineData("abcdefghijklmn", true)]
    [InlineData("abcdefghijklmno", false)]
    [InlineData("", false)]
    [InlineData("Ann2", false)]
    [InlineData("Ann Lee", false)]
    [InlineData("André", false)]
    [InlineData("Ann\n", false)]
    [InlineData("Cassandra", true)]
    [InlineData("Arse", false)]
    [InlineData("xXShiiiitXx", false)]
    [InlineData("Player", false)]
    public async Task ANameIsKeptOnlyIfOthersMayReadIt(string name, bool isKept)
    {
        string server = StartServer().ToString();
        var (token, _) = await PlainClient.LogIn(server, "a");

        var reply = await PlainClient.Post(server, "user/setUserNickname", new JsonObject { ["nickname"] = name }.ToJsonString(), token);
        // A saved record must not carry a name in: the next login still returns the earlier one.
        await PlainClient.Post(server, "user/save", """{"device_id":"a","user_info":{"nickname":"Past the rules","sync_version":9}}""", token);

        Assert.Equal(isKept, reply["data"] is JsonObject);
        Assert.Equal(isKept ? name : "Player", (string)(await PlainClient.LogIn(server, "a")).Record["nickname"]!);

        string first = new JsonObject { ["device_id"] = "b", ["auth_platform"] = "guest", ["nickname"] = name }.ToJsonString();
        Assert.Equal(isKept ? name : "Player", (string)(await PlainClient.Post(server, "user/login", first))["data"]!["user_info"]!["nickname"]!);
    }
}
