using System.Security.Cryptography;
using Velmorra.Engine.Randomness;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>
/// Draws the random numbers for what the computer's players do. The server's file holds the seed, so the
/// same file tells the same story.
/// </summary>
static class Chance
{
    public const string Table = "create table if not exists chance (seed integer not null);";

    /// <summary>From <paramref name="min"/> up to, not including, <paramref name="max"/>.</summary>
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
