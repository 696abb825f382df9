using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Tests.Journey;

/// <summary>Weeks of a player's life: sessions with hours between them, some of which end with a kill.</summary>
sealed class Journey(int seed, bool hasServer) : IDisposable
{
    readonly World world = new(hasServer);
    readonly Random chance = new(seed);

    public void Dispose() => world.Dispose();

    public void Play(int toLevel, Action<string> tell)
    {
        for (int session = 1; PlayerDataManager.userData == null || PlayerDataManager.Level < toLevel; session++)
        {
            world.Begin();
            var player = new Wanderer(chance);
            float end = 60 * (2 + chance.Next(30));
            while (Time.UnscaledNow < end && !world.IsOver)
            {
                world.Step();
                player.Play();
            }
            tell($"session {session}: level {PlayerDataManager.Level}, {PlayerDataManager.Coin} coins, {PlayerDataManager.Star} stars, {PlayerDataManager.Life} lives; {string.Join(" | ", player.Deeds.TakeLast(3))}");
            foreach (string fault in world.Troubles.Concat(world.Ledger.Faults).Distinct()) tell(fault);
            world.Pass(TimeSpan.FromMinutes(chance.Next(1200)));
        }
    }
}
