using System.Runtime.InteropServices;

namespace Velmorra.Engine.Sound;

/// <summary>
/// Samples that are needed only while a sound is made. They lie outside the garbage-collected memory, because a piece of music takes
/// hundreds of megabytes of them, which are free again as soon as it is finished.
/// </summary>
sealed unsafe class Tape(int length) : IDisposable
{
    readonly float* samples = (float*)NativeMemory.AllocZeroed((nuint)length, sizeof(float));

    /// <summary>The samples, left and right in turn. At first all are 0.</summary>
    public Span<float> Stereo => new(samples, length);

    public void Dispose() => NativeMemory.Free(samples);
}
