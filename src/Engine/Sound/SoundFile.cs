/*
 * Writes the whole header first, with sizes computed from the span's length, then the samples as
 * little-endian shorts.
 */
using System.Text;

namespace Velmorra.Engine.Sound;

/// <summary>Writes samples as a 16-bit WAV, to listen to or to measure.</summary>
public static class SoundFile
{
    public static void Write(string path, ReadOnlySpan<float> stereo)
    {
        const int SampleBytes = 2;
        using var writer = new BinaryWriter(File.Create(path), Encoding.ASCII);
        // The u8 literals go out as bare bytes; a string would get a length prefix.
        writer.Write("RIFF"u8);
        // Counts the bytes after this field: 4 samples give 36 + 8 = 44.
        writer.Write(36 + stereo.Length * SampleBytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)SampleRate.Channels);
        writer.Write(SampleRate.Hertz);
        writer.Write(SampleRate.Hertz * SampleRate.Channels * SampleBytes);
        writer.Write((short)(SampleRate.Channels * SampleBytes));
        writer.Write((short)(8 * SampleBytes));
        writer.Write("data"u8);
        writer.Write(stereo.Length * SampleBytes);
        // Must yield one short per float, or the sizes above are wrong.
        foreach (short sample in Samples.Pack(stereo)) writer.Write(sample);
    }
}
