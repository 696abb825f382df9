/*
 * Sends the five forms of tool request to a local server that gives one fixed reply, then checks
 * which callback ran and what was sent. The requests are named 0 to 4, and both callbacks and
 * bodies are compared in that order, so it doesn't matter which reply comes first.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Maptool;

/// <summary>The requests that tools send to their server, which need not be the game's own.</summary>
public sealed class ToolRequestTests : GameTest
{
    const string Yes = """{"code":200,"msg":"","data":{"id":7}}""", No = """{"code":500,"msg":"full","data":{"id":7}}""";

    /// <summary>
    /// A reply without data fails requests 0 and 3, which expect an id, and suits the others. Code
    /// 500 fails all five, although the HTTP status is 200 and data is present.
    /// </summary>
    [Theory]
    [InlineData(Yes, "7 done done 7 done")]
    [InlineData("""{"code":200}""", "failed done done failed done")]
    [InlineData(No, "failed failed failed failed failed")]
    public void EachEndsInOneCall(string reply, string ends)
    {
        using var server = new Answering(200, reply);
        GameSettings.Current.serverURL = server.Address;
        NetworkManager.SetDeviceId("desk 4");
        // Add throws on a key that is already there, so a request that ended twice would be
        // noticed.
        var called = new SortedDictionary<int, string>();
        var tools = NetworkManager.Instance;
        Play(() =>
        {
            tools.Request<PacketID>("0", new PacketID { id = 1 }, got => called.Add(0, $"{got.id}"), () => called.Add(0, "failed"));
            tools.Request("1", new PacketID { id = 1 }, () => called.Add(1, "done"), () => called.Add(1, "failed"));
            tools.Request("2", () => called.Add(2, "done"), () => called.Add(2, "failed"));
            tools.Request<PacketID>("3", new Dictionary<string, string?> { ["name"] = "a&b" },
                got => called.Add(3, $"{got.id}"), () => called.Add(3, "failed"));
            tools.Request("4", [], () => called.Add(4, "done"), () => called.Add(4, "failed"));
        });
        PlayUntil(() => called.Count == 5);

        Assert.Equal(ends, string.Join(' ', called.Values));
        const string sender = """{"platform":"android","device_id":"desk 4"}""", form = "platform=android&device_id=desk%204";
        // An object is sent as it is. With no content the sender's data go as JSON, while forms
        // have them appended, after the "&" in a value is escaped as %26.
        Assert.Equal(["""{"id":1}""", """{"id":1}""", sender, $"name=a%26b&{form}", form],
            server.Asked.OrderBy(asked => asked.Path).Select(asked => asked.Body));
    }
}
