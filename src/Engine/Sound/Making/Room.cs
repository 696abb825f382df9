using System.Runtime.Intrinsics;

namespace Velmorra.Engine.Sound;

/// <summary>
/// The reverb of a small room: eight delay lines of different lengths feed each other through a Hadamard matrix, and lose some treble on
/// each round. They are the lanes of one vector.
/// </summary>
sealed class Room
{
    const int Lines = 8;
    const int Size = 4096;
    const float Brightness = 0.65f;

    static readonly int[] lengths = [1123, 1307, 1499, 1693, 1871, 2087, 2293, 2477];

    readonly float[] delays = new float[Size * Lines];
    readonly Vector256<float> losses;
    Vector256<float> dulled;
    int now;

    /// <param name="seconds">The time in which the reverb falls by 60 dB.</param>
    public Room(float seconds) =>
        losses = Vector256.Create(
            [.. lengths.Select(length => MathF.Pow(0.001f, length / (seconds * SampleRate.Hertz)) / MathF.Sqrt(Lines))]);

    public (float Left, float Right) Next(float input)
    {
        dulled += Brightness * (Vector256.Create(
            Past(0), Past(1), Past(2), Past(3), Past(4), Past(5), Past(6), Past(7)) - dulled);

        var mixed = Mix(dulled);
        (Vector256.Create(input) + mixed * losses).CopyTo(delays, now * Lines);
        now = (now + 1) % Size;

        var left = dulled * Vector256.Create(1f, 0, -1, 0, 1, 0, -1, 0);
        var right = dulled * Vector256.Create(0f, 1, 0, -1, 0, 1, 0, -1);
        return (Vector256.Sum(left), Vector256.Sum(right));
    }

    float Past(int line) => delays[(now - lengths[line] & Size - 1) * Lines + line];

    static Vector256<float> Mix(Vector256<float> v)
    {
        v = Vector256.Shuffle(v, Vector256.Create(1, 0, 3, 2, 5, 4, 7, 6)) + v * Vector256.Create(1f, -1, 1, -1, 1, -1, 1, -1);
        v = Vector256.Shuffle(v, Vector256.Create(2, 3, 0, 1, 6, 7, 4, 5)) + v * Vector256.Create(1f, 1, -1, -1, 1, 1, -1, -1);
        return Vector256.Shuffle(v, Vector256.Create(4, 5, 6, 7, 0, 1, 2, 3)) + v * Vector256.Create(1f, 1, 1, 1, -1, -1, -1, -1);
    }
}
