using System.Net.Sockets;
using System.Text;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Net;
using Velmorra.Server;
using Velmorra.Server.Reports;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>What the server makes of requests that no well-behaved game sends at that moment.</summary>
public class RequestTests : ServerTest
{
    [Fact]
    public async Task ASaveThatWasOvertakenChangesNothing()
    {
        string server = StartServer().ToString();
        var (token, _) = await PlainClient.LogIn(server, "a");

        Assert.Equal(200, await PlainClient.Save(server, token, "a", coin: 30, version: 3));
        Assert.Equal(200, await PlainClient.Save(server, token, "a", coin: 20, version: 2));
        Assert.Equal(409, await PlainClient.Save(server, token, "another device", coin: 10, version: 3));

        Assert.Equal(30, (int)(await PlainClient.LogIn(server, "a")).Record["coin"]!);
    }

    /// <summary>If a request gets past the checks and breaks something, the server reports that, and the test fails.</summary>
    [Theory]
    [InlineData("user/save", "", 400)]
    [InlineData("user/save", "[]", 400)]
    [InlineData("user/save", """{"k":"AAAA"}""", 400)]
    [InlineData("user/save", """{"user_info":{"coin":9,"sync_version":9}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"coin":"many","sync_version":9}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"coin":9,"coin":8,"sync_version":9}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"user_item_list":[null],"sync_version":9}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"coin":9,"gid":2147483647,"sync_version":9}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"coin":9,"gid":-2147483648,"sync_version":9}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"coin":9,"sync_version":2147483647}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"coin":9,"sync_version":9,"\ud800":1}}""", 400)]
    [InlineData("user/login", """{"device_id":"\ud800","auth_platform":"guest"}""", 400)]
    [InlineData("user/setReadUserNotice", "{}", 400)]
    [InlineData("auth", """{"token":"","extra_param":{"uid":1}}""", 403)]
    [InlineData("user/nothing", "{}", 404)]
    public async Task WhatMakesNoSenseIsRefused(string path, string body, int code)
    {
        string server = StartServer().ToString();
        var (token, _) = await PlainClient.LogIn(server, "a");

        Assert.Equal(code, (int)(await PlainClient.Post(server, path, body, token))["code"]!);
        Assert.Equal(0, (int)(await PlainClient.LogIn(server, "a")).Record["coin"]!);
    }

    [Fact]
    public async Task WhoAsksWithoutEndWaitsAndNobodyElse()
    {
        const int many = 200;
        string server = StartServer().ToString();
        var (token, _) = await PlainClient.LogIn(server, "a");
        var (other, _) = await PlainClient.LogIn(server, "b");
        int answered = 0;
        var all = Enumerable.Range(1, many).Select(async version =>
        {
            string packet = $$$"""{"device_id":"a","user_info":{"coin":{{{version}}},"sync_version":{{{version}}},"stage":"{{{new string('x', 90_000)}}}"}}""";
            Assert.Equal(200, (int)(await PlainClient.Post(server, "user/save", packet, token))["code"]!);
            Interlocked.Increment(ref answered);
        }).ToList();
        while (answered == 0) await Task.Delay(1);
        Assert.Equal(200, await PlainClient.Save(server, other, "b", coin: 1, version: 1));
        Assert.InRange(answered, 1, many / 2);
        await Task.WhenAll(all);
    }

    /// <summary>
    /// If the rest of a request never arrives, the server gives up only after a minute. The player's other requests must not wait
    /// for that.
    /// </summary>
    [Fact]
    public async Task ALineThatBreaksHoldsUpNoOtherRequestOfThePlayer()
    {
        var server = StartServer();
        var (token, _) = await PlainClient.LogIn($"{server}", "a");
        using var end = new CancellationTokenSource(TimeSpan.FromSeconds(10));
        for (int i = 0; i < 5; i++)
        {
            var line = await BeginLongSave(server, token);
            // The server has begun to read.
            Assert.NotEqual(0, await line.ReadAsync(new byte[100], end.Token));
            await line.WriteAsync(new byte[15_000], end.Token);
        }
        Assert.Equal(200, await PlainClient.Save($"{server}", token, "a", coin: 1, version: 1).WaitAsync(end.Token));
    }

    /// <summary>
    /// Requests that the server has begun to read take up memory while they wait. So the server must read only a few at a time.
    /// </summary>
    [Fact]
    public async Task OfAHundredLongRequestsAFewAreRead()
    {
        var server = StartServer();
        var (token, _) = await PlainClient.LogIn($"{server}", "a");
        var lines = await Task.WhenAll(Enumerable.Range(0, 100).Select(_ => BeginLongSave(server, token)));
        await Task.Delay(500);
        Assert.InRange(lines.Count(static line => line.DataAvailable), 5, 20);
        Assert.Equal(200, await PlainClient.Save($"{server}", token, "a", coin: 1, version: 1));
    }

    /// <summary>Sends the head of a long save. The server answers it once it begins to read the rest.</summary>
    static async Task<NetworkStream> BeginLongSave(Uri server, string token)
    {
        var line = new TcpClient(server.Host, server.Port).GetStream();
        await line.WriteAsync(Encoding.ASCII.GetBytes($"POST /user/save HTTP/1.1\r\nHost: {server.Authority}\r\nAuthorization: Bearer {token}\r\nContent-Length: 200000\r\nExpect: 100-continue\r\n\r\n"));
        return line;
    }

    /// <summary>An earlier version kept the receipts of all purchases, so records could become this long.</summary>
    [Fact]
    public async Task ALongRecordCanStillBeSavedAndGetsShorter()
    {
        string server = StartServer().ToString();
        var (token, record) = await PlainClient.LogIn(server, "a");
        string receipts = Json.Write(Enumerable.Range(1, 3000).Select(static i => new UserReceiptData { key = $"shop:{i}", received = i, shop_id = 1 }));
        Write($"update player set record = json_set(record, '$.user_receipt_list', json('{receipts}'), '$.stage', '{new string('x', 120_000)}') where uid = {record["uid"]}");
        server = Server!.Address.ToString();
        Assert.Equal(200, await PlainClient.Save(server, token, "a", coin: 5, version: 1));
        Assert.InRange((await PlainClient.LogIn(server, "a")).Record.ToJsonString().Length, 10_000, 150_000);
    }

    /// <summary>A player may send as much as a long record needs, a stranger only as much as a login needs.</summary>
    [Theory]
    [InlineData("user/login", 100_000, true, 413)]
    [InlineData("user/save", 90_000, true, 200)]
    [InlineData("user/save", 110_000, true, 413)]
    [InlineData("user/save", 2_000_000, true, 413)]
    [InlineData("user/save", 500_000, false, 401)]
    public async Task NobodySendsMoreThanAGame(string path, int size, bool isPlayer, int code)
    {
        string server = StartServer().ToString();
        var (token, _) = await PlainClient.LogIn(server, "a");
        string body = $$$"""{"device_id":"a","auth_platform":"guest","user_info":{"coin":9,"sync_version":9,"stage":"{{{new string('x', size)}}}"}}""";
        Assert.Equal(code, (int)(await PlainClient.Post(server, path, body, isPlayer ? token : ""))["code"]!);
        Assert.Equal(code == 200 ? 9 : 0, (int)(await PlainClient.LogIn(server, "a")).Record["coin"]!);
    }

    /// <summary>Small requests with made-up photos or reports must not be able to fill the server's memory.</summary>
    [Fact]
    public async Task MadeUpPhotosAndReportsTakeLittleRoom()
    {
        string server = StartServer().ToString();
        var (token, _) = await PlainClient.LogIn(server, "a");
        string pieces = string.Join(',', Enumerable.Range(1, 100_000)), records = $"[{string.Join(',', Enumerable.Repeat(1, 30_000))}]";
        for (int photo = 1; photo <= 201; photo++)
        {
            string body = $$$"""{"album_id":{{{photo}}},"photo_info":{"photo_id":1,"piece_id_list":"{{{(photo == 1 ? pieces : "1")}}}"}}""";
            Assert.Equal(photo <= 200 ? 200 : 413, (int)(await PlainClient.Post(server, "user/setUserCollectionAlbum", body, token))["code"]!);
        }
        var albums = (await PlainClient.Post(server, "user/login", """{"device_id":"a","auth_platform":"guest"}"""))["data"]!["user_collection_album_list"]!;
        Assert.Equal(200, albums.AsArray().Count);
        Assert.InRange(albums.ToJsonString().Length, 200, 50_000);
        // An earlier server has accepted photos as long as this.
        Write("update photo set pieces = printf('%0900000d', 1) where album < 5");
        server = Server!.Address.ToString();
        albums = (await PlainClient.Post(server, "user/login", """{"device_id":"a","auth_platform":"guest"}"""))["data"]!["user_collection_album_list"]!;
        Assert.InRange(albums.ToJsonString().Length, 200, 50_000);

        for (int i = 0; i < 10; i++) await PlainClient.Post(server, "index.php", records);
        Assert.InRange(Server!.Get<ReportService>().Records.Count, 100_000, 200_000);
    }

    [Fact]
    public async Task MadeUpDevicesTakeNoRoom()
    {
        string server = StartServer().ToString(), name = new('x', 60_000);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        for (int i = 0; i < 300; i++) await PlainClient.Post(server, "version/getBuildInfo", $$"""{"device_id":"{{name}}{{i}}"}""");
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 10_000_000);
    }

    /// <summary>
    /// A proxy on the server's machine passes on requests from anywhere, and may not say where they come from. Such requests must
    /// not get the rights of callers on the same machine.
    /// </summary>
    [Fact]
    public async Task NobodyIsANeighbourBehindAProxy()
    {
        IsOwn = false;
        string server = StartServer().ToString();
        var (token, record) = await PlainClient.LogIn(server, "a");
        var proxy = new Dictionary<string, string>
        {
            ["X-Forwarded-For"] = "203.0.113.9", ["X-Forwarded-Proto"] = "https", ["X-Forwarded-Host"] = "game.example",
        };
        var auth = await PlainClient.Post(server, "auth", $$$"""{"extra_param":{"uid":{{{record["uid"]}}}}}""", token, proxy);
        Assert.Equal(["https://game.example/", "wss://game.example/chat"],
            auth["data"]!["spec_option"]!.AsArray().Select(static option => (string)option!["option_value"]!));
        const string sample = """{"device_id":"b","auth_platform":"facebook","auth_id":"1"}""";
        foreach (var told in new[] { proxy, [] }) Assert.Equal(403, (int)(await PlainClient.Post(server, "user/login", sample, "", told))["code"]!);
    }

    /// <summary>
    /// A web page could use the game's own server without the player's knowledge, so that server refuses requests from web pages. A
    /// server for many players accepts them.
    /// </summary>
    [Theory]
    [InlineData("Origin", "https://page.example")]
    [InlineData("Origin", "null")]
    [InlineData("Host", "page.example")]
    public async Task NoPageInABrowserReachesTheGamesOwnServer(string header, string value)
    {
        var page = new Dictionary<string, string> { [header] = value };
        var socket = new Dictionary<string, string>
        {
            ["Connection"] = "Upgrade", ["Upgrade"] = "websocket", ["Sec-WebSocket-Version"] = "13",
            ["Sec-WebSocket-Key"] = Convert.ToBase64String(new byte[16]),
        };
        foreach (bool isOwn in new[] { true, false })
        {
            IsOwn = isOwn;
            string server = StartServer().ToString();
            foreach (var method in new[] { HttpMethod.Get, HttpMethod.Post, HttpMethod.Put, HttpMethod.Options })
                Assert.Equal(isOwn ? 403 : 200, await PlainClient.Knock(method, $"{server}user/login", page));
            Assert.Equal(isOwn ? 403 : 401, await PlainClient.Knock(HttpMethod.Get, $"{server}chat", socket.Concat(page).ToDictionary()));
            Assert.Equal(401, await PlainClient.Knock(HttpMethod.Get, $"{server}chat", socket));
            StopServer();
        }
    }

    /// <summary>
    /// The settings in the folder may come from a server for many players, which lets other machines in. The game's own server must
    /// not do that.
    /// </summary>
    [Fact]
    public async Task TheGamesOwnServerListensToThisMachineOnly()
    {
        File.WriteAllText(Path.Combine(AppFolders.Writable, "server.json"), """{"Address":"0.0.0.0"}""");
        using var server = new ServerBeside();

        await PlainClient.LogIn($"{await server.Address}", "a");
        Assert.Equal("127.0.0.1", (await server.Address)!.Host);
    }

    [Fact]
    public async Task TheGameGoesOnBesideAServerThatCannotStart()
    {
        File.WriteAllText(Path.Combine(AppFolders.Writable, "server.json"), "{ cut");

        using var server = new ServerBeside();

        Assert.Null(await server.Address);
    }

    /// <summary>The file for the id can't be written, as on a full disk.</summary>
    [Fact]
    public void ADeviceIdThatCannotBeKeptLastsForTheRun()
    {
        Directory.CreateDirectory(Path.Combine(AppFolders.Writable, "device.id.tmp"));

        Assert.NotEmpty(DeviceIdHolderWrapper.DeviceId);
        Assert.Equal(DeviceIdHolderWrapper.DeviceId, DeviceIdHolderWrapper.DeviceId);
    }

    /// <summary>The file can't be opened, as when another user has started the server before.</summary>
    [Fact]
    public async Task AServersFileThatCantBeOpenedIsNamed()
    {
        string file = Path.Combine(AppFolders.Writable, "server.db");
        Directory.CreateDirectory(file);
        using var server = new ServerBeside();

        Assert.Null(await server.Address);
        Assert.Equal(file, DamagedFiles.TakeHeld());
    }
}
