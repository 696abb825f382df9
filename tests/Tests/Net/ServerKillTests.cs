/*
 * Starts the server as a process of its own, lets clients save rising numbers of coins, and kills
 * it in the middle. Each round starts the server on the same folder and first checks that no
 * client has fewer coins than the last save it had a reply for. The loop runs once more than there
 * are kills, so that the last kill is checked too.
 */
using System.Diagnostics;
using Xunit;
using Xunit.Abstractions;

namespace Velmorra.Tests.Net;

/// <summary>
/// The server is killed at random moments while many players save. The environment variable VELMORRA_KILLS says how often.
/// </summary>
public class ServerKillTests(ITestOutputHelper output) : GameTest
{
    const int Clients = 16;

    static int Kills => int.TryParse(Environment.GetEnvironmentVariable("VELMORRA_KILLS"), out int kills) ? kills : 3;

    [Fact]
    public async Task WhatWasAnsweredIsThere()
    {
        string folder = Directory.CreateTempSubdirectory("velmorra-server-").FullName;
        File.WriteAllText(Path.Combine(folder, "server.json"), """{"Port":0}""");
        // Both arrays outlast the rounds. Each saving task writes only to its own client's place
        // in answered.
        int[] answered = new int[Clients], coins = new int[Clients];
        for (int kill = 0; kill <= Kills; kill++)
        {
            using var server = Start(folder, out string address);
            for (int client = 0; client < Clients; client++)
            {
                int stored = (int)(await PlainClient.LogIn(address, $"device {client}")).Record["coin"]!;
                // More than was answered is fine: the kill can come after a save is stored and
                // before its reply. After an answered 7, a stored 8 passes and a stored 6 fails.
                Assert.True(stored >= answered[client], $"Kill {kill}: client {client} has {stored} after {answered[client]}");
                coins[client] = stored;
            }
            if (kill < Kills)
            {
                using var end = new CancellationTokenSource();
                var saving = Enumerable.Range(0, Clients)
                    .Select(client => Task.Run(() => SaveUntil(end.Token, address, client, coins[client], answered))).ToArray();
                // On a busy machine some clients take their time: the kill waits until each has had a reply.
                for (int waited = 0; waited < 30_000 && answered.Contains(0); waited += 20) await Task.Delay(20);
                await Task.Delay(Random.Shared.Next(100, 400));
                // The kill comes before the cancellation, so that it hits clients that are still
                // saving.
                server.Kill();
                await end.CancelAsync();
                await Task.WhenAll(saving);
            }
            else server.Kill();
            // The next round opens the same folder, so the old process must be gone first.
            server.WaitForExit();
        }
        output.WriteLine($"{Kills} kills, {answered.Sum()} saves answered");
        Assert.Contains(answered, static count => count > 0);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Notes a number only after its reply has come. A lost connection ends the task quietly, while
    /// a status other than 200 fails the test through WhenAll.
    /// </summary>
    static async Task SaveUntil(CancellationToken end, string address, int client, int coin, int[] answered)
    {
        try
        {
            string device = $"device {client}";
            var (token, _) = await PlainClient.LogIn(address, device);
            while (!end.IsCancellationRequested)
            {
                coin++;
                Assert.Equal(200, await PlainClient.Save(address, token, device, coin, version: coin));
                answered[client] = coin;
            }
        }
        catch (HttpRequestException) { }
    }

    static Process Start(string folder, out string address)
    {
        var server = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
        {
            ArgumentList = { Path.Combine(AppContext.BaseDirectory, "Velmorra.Server.dll"), "--data", folder },
            RedirectStandardOutput = true,
        })!;
        // Waits for the server's first line and takes its third word without the comma: "a b c, d"
        // would give "c".
        address = server.StandardOutput.ReadLine()!.Split(' ')[2].TrimEnd(',');
        return server;
    }
}
