using Velmorra.Engine.Randomness;

namespace Module_3Match;

public enum GlobalRandomType { Universal, AutoTest, MAX }

/// <summary>
/// Every random choice of the board, so that a level replays from its seed. <see cref="GlobalRandomType.AutoTest"/> is a second
/// sequence, for choices of automated players. Each thread has its own numbers. Otherwise a check of other levels in the background would change
/// the level that is played.
/// </summary>
public static class KTRandom
{
    [ThreadStatic] static SubtractiveRandom? seedGenerator;
    [ThreadStatic] static SubtractiveRandom[]? globalRandoms;

    public static SubtractiveRandom GetRandom() => new((seedGenerator ??= new(unchecked((int)DateTimeOffset.UtcNow.ToUnixTimeSeconds()))).Next());

    public static void ResetRandomSeedGenerator(int seed) => seedGenerator = new(seed);

    public static void ResetAllGlobalRandoms(int seed)
    {
        ResetRandomSeedGenerator(seed);
        globalRandoms = MakeAll();
    }

    public static SubtractiveRandom GetGlobalRandom(GlobalRandomType type) => (globalRandoms ??= MakeAll())[(int)type];
    public static int GetGlobalRandomValue(GlobalRandomType type) => GetGlobalRandom(type).Next();
    public static int GetGlobalRandomValue(GlobalRandomType type, int max) => GetGlobalRandom(type).Next(max);
    public static int GetGlobalRandomValue(GlobalRandomType type, int min, int max) => GetGlobalRandom(type).Next(min, max);
    public static float GetGlobalRandomValue(GlobalRandomType type, float max) => (float)GetGlobalRandom(type).NextDouble() * max;
    public static float GetGlobalRandomValue(GlobalRandomType type, float min, float max) =>
        (float)((max - min) * GetGlobalRandom(type).NextDouble()) + min;

    public static int GetUniversalRandomValue() => GetGlobalRandomValue(GlobalRandomType.Universal);
    public static int GetUniversalRandomValue(int max) => GetGlobalRandomValue(GlobalRandomType.Universal, max);
    public static int GetUniversalRandomValue(int min, int max) => GetGlobalRandomValue(GlobalRandomType.Universal, min, max);
    public static float GetUniversalRandomValue(float max) => GetGlobalRandomValue(GlobalRandomType.Universal, max);
    public static float GetUniversalRandomValue(float min, float max) => GetGlobalRandomValue(GlobalRandomType.Universal, min, max);

    public static void GetGlobalShuffle<T>(GlobalRandomType type, IList<T> list) => list.Shuffle(GetGlobalRandom(type));
    public static void UniversalShuffle<T>(IList<T> list) => GetGlobalShuffle(GlobalRandomType.Universal, list);

    static SubtractiveRandom[] MakeAll() => [.. Enumerable.Range(0, (int)GlobalRandomType.MAX).Select(static _ => GetRandom())];
}

public static class RandomExtensions
{
    /// <summary>Shuffles in place: one draw for each item but the last.</summary>
    public static void Shuffle<T>(this IList<T> list, SubtractiveRandom random)
    {
        for (int left = list.Count; left > 1; left--)
        {
            int pick = random.Next(left);
            (list[pick], list[left - 1]) = (list[left - 1], list[pick]);
        }
    }
}
