/*
 * Collects samples in two buffers: the dry mix, and what each part sends to the reverb. Add may
 * run on several threads at once. AddRoom takes no lock and adds to the mix, so call it once,
 * after the last Add.
 */
namespace Velmorra.Engine.Sound;

/// <summary>The mix of a song, to which all parts add their notes, and the reverb.</summary>
sealed class Stage(int frames) : IDisposable
{
    const float RoomSeconds = 1.6f;

    readonly Lock adding = new();
    readonly Tape mix = new(SampleRate.Channels * frames), echo = new(SampleRate.Channels * frames);

    /// <summary>The mixed samples, left and right in turn.</summary>
    public Span<float> Stereo => mix.Stereo;

    public int Frames => frames;

    public void Add(ReadOnlySpan<float> sound, int frame, float gain, Song.Part part)
    {
        // A frame holds two samples, so frame 100 begins at index 200.
        int place = SampleRate.Channels * frame;
        lock (adding)
        {
            Samples.Add(sound, Stereo[place..], gain, part.Pan);
            if (part.Room > 0) Samples.Add(sound, echo.Stereo[place..], gain * part.Room);
        }
    }

    public void AddRoom()
    {
        var room = new Room(RoomSeconds);
        Span<float> from = echo.Stereo, to = Stereo;
        for (int i = 0; i < from.Length; i += SampleRate.Channels)
        {
            // The reverb is fed one signal, the mean of both sides.
            var (left, right) = room.Next(0.5f * (from[i] + from[i + 1]));
            to[i] += left;
            to[i + 1] += right;
        }
    }

    public void Dispose()
    {
        mix.Dispose();
        echo.Dispose();
    }
}
