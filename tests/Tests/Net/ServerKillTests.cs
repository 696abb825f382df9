using System.Diagnostics;
using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Xunit;
using Xunit.Abstractions;

namespace Velmorra.Tests.Net;

/// <summary>The server dies at any moment while many save; VELMORRA_KILLS says how often.</summary>
public class ServerKillTests(ITestOutputHelper output) : GameTest
{
    const int Clients = 16;

    static int Kills => int.TryParse(Environment.GetEnvironmentVariable("VELMORRA_KILLS"), out int kills) ? kills : 3;

    readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    [Fact]
    public async Task WhatWasAnsweredIsThere()
    {
        string folder = Directory.CreateTempSubdirectory("velmorra-server-").FullName;
        File.WriteAllText(Path.Combine(folder, "server.json"), """{"Port":0}""");
        int[] answered = new int[Clients], coins = new int[Clients];
        for (int kill = 0; kill <= Kills; kill++)
        {
            using var server = Start(folder, out string address);
            for (int client = 0; client < Clients; client++)
            {
                var (_, stored) = await LogIn(address, client);
                Assert.True(stored >= answered[client], $"Kill {kill}: client {client} has {stored} after {answered[client]}");
                coins[client] = stored;
            }
            if (kill < Kills)
            {
                using var end = new CancellationTokenSource();
                var saving = Enumerable.Range(0, Clients).Select(client => Task.Run(() => SaveUntil(end.Token, address, client, coins[client], answered))).ToArray();
                await Task.Delay(Random.Shared.Next(100, 400));
                server.Kill();
                await end.CancelAsync();
                await Task.WhenAll(saving);
            }
            else server.Kill();
            server.WaitForExit();
        }
        output.WriteLine($"{Kills} kills, {answered.Sum()} saves answered");
        Assert.All(answered, count => Assert.True(count > 0));
        Directory.Delete(folder, recursive: true);
    }

    async Task SaveUntil(CancellationToken end, string address, int client, int coin, int[] answered)
    {
        try
        {
            var (token, _) = await LogIn(address, client);
            while (!end.IsCancellationRequested)
            {
                coin++;
                var reply = await Post(address, "user/save", new() { ["device_id"] = $"device {client}", ["user_info"] = new JsonObject { ["coin"] = coin, ["sync_version"] = coin } }, token);
                Assert.Equal(200, (int)reply["code"]!);
                answered[client] = coin;
            }
        }
        catch (HttpRequestException) { }
    }

    async Task<(string Token, int Coin)> LogIn(string address, int client)
    {
        var reply = await Post(address, "user/login", new() { ["device_id"] = $"device {client}", ["auth_platform"] = "guest" }, "");
        return ((string)reply["data"]!["token"]!, (int)reply["data"]!["user_info"]!["coin"]!);
    }

    async Task<JsonNode> Post(string address, string path, JsonObject packet, string token)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address + path) { Content = JsonContent.Create(packet), Headers = { { "Authorization", $"Bearer {token}" } } };
        using var reply = await http.SendAsync(request);
        return (await reply.Content.ReadFromJsonAsync<JsonNode>())!;
    }

    static Process Start(string folder, out string address)
    {
        var server = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
        {
            ArgumentList = { Path.Combine(AppContext.BaseDirectory, "Velmorra.Server.dll"), "--data", folder },
            RedirectStandardOutput = true,
        })!;
        address = server.StandardOutput.ReadLine()!.Split(' ')[2].TrimEnd(',');
        return server;
    }
}
