using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Net;
using Velmorra.Tests.Net;

namespace Velmorra.Tests.Journey;

/// <summary>Good luck for a player: won talent shows and gifts from support, more often than ordinary play would bring them.</summary>
sealed class Fortune(World world, Random chance)
{
    const float Pause = 90;

    float next;

    /// <summary>The levels that are won for a talent show have numbers that no player reaches.</summary>
    int level = 1000;

    /// <summary>Chooses at random when the session's first piece of luck comes.</summary>
    public void Begin() => next = Pause * chance.NextSingle();

    /// <summary>
    /// Called for each frame. Now and then lets the player win levels for the talent show, or get a gift from support.
    /// </summary>
    public void Live()
    {
        if (Time.UnscaledNow < next || !world.Server.IsUp || NetworkManager.token is not { } token) return;
        next += Pause;
        if (chance.Next(2) == 0) WinShow(world.Server.Address!.ToString(), token);
        else world.Server.Write($"insert into notice (uid, message, item_id, item_count) values ({PlayerDataManager.UserID}, 'Sorry!', {(int)ItemType.Coin}, {chance.Next(1, 9) * 100})");
    }

    /// <summary>Wins levels with more cups than any rival has.</summary>
    void WinShow(string server, string token)
    {
        for (int i = 0; i < 3; i++)
        {
            // A server whose backup was restored may not know the session yet.
            if (Ask("game/gameStart", new() { ["gid"] = ++level }) is not { } start) return;
            Ask("game/gameEnd", new() { ["game_id"] = (int)start["game_id"]!, ["gid"] = level, ["is_clear"] = 1, ["current_cup"] = 99 });
        }

        JsonNode? Ask(string path, JsonObject packet) =>
            Task.Run(() => PlainClient.Post(server, path, packet.ToJsonString(), token)).GetAwaiter().GetResult()["data"];
    }
}
