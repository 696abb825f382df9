using System.Security.Cryptography;
using Velmorra.Engine.Randomness;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>
/// Draws the random numbers for what bots do. The server's file stores the seed, so a copy of the file leads to the same actions.
/// </summary>
static class Chance
{
    public const string Table = "create table if not exists chance (seed integer not null);";

    /// <summary>Draws a random number from <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    public static int Draw(Call call, int min, int max)
    {
        if (call.Data.Read("update chance set seed = seed + 1 returning seed", row => row.GetInt64(0)) is not [var seed])
        {
            seed = RandomNumberGenerator.GetInt32(int.MaxValue);
            call.Data.Execute("insert into chance values (@0)", seed);
        }
        return new SubtractiveRandom((int)seed).Next(min, max);
    }
}
