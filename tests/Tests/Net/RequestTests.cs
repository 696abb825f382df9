using Velmorra.Engine.Storage;
using Velmorra.Net;
using Velmorra.Server;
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

    /// <summary>The server of a test fails it when a request gets past the refusals and breaks something.</summary>
    [Theory]
    [InlineData("user/save", "", 400)]
    [InlineData("user/save", "[]", 400)]
    [InlineData("user/save", """{"k":"AAAA"}""", 400)]
    [InlineData("user/save", """{"user_info":{"coin":9,"sync_version":9}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"coin":"many","sync_version":9}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"coin":9,"coin":8,"sync_version":9}}""", 400)]
    [InlineData("user/save", """{"device_id":"a","user_info":{"user_item_list":[null],"sync_version":9}}""", 400)]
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
    public async Task TheGameGoesOnBesideAServerThatCannotStart()
    {
        File.WriteAllText(Path.Combine(AppFolders.Writable, "server.json"), "{ cut");

        using var server = new ServerBeside();

        Assert.Null(await server.Address);
    }

    /// <summary>As on a full disk.</summary>
    [Fact]
    public void ADeviceIdThatCannotBeKeptLastsForTheRun()
    {
        Directory.CreateDirectory(Path.Combine(AppFolders.Writable, "device.id.tmp"));

        Assert.NotEmpty(DeviceIdHolderWrapper.DeviceId);
        Assert.Equal(DeviceIdHolderWrapper.DeviceId, DeviceIdHolderWrapper.DeviceId);
    }
}
