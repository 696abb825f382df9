namespace Velmorra.Engine.Sound;

/// <summary>The mix of a song, to which all parts add their notes, and the reverb.</summary>
sealed class Stage(int frames)
{
    const float RoomSeconds = 1.6f;

    readonly Lock adding = new();
    readonly float[] echo = new float[SampleRate.Channels * frames];

    /// <summary>The mixed samples, left and right in turn.</summary>
    public float[] Stereo { get; } = new float[SampleRate.Channels * frames];

    public int Frames => frames;

    public void Add(float[] sound, int frame, float gain, Song.Part part)
    {
        int place = SampleRate.Channels * frame;
        lock (adding)
        {
            Samples.Add(sound, Stereo.AsSpan(place), gain, part.Pan);
            if (part.Room > 0) Samples.Add(sound, echo.AsSpan(place), gain * part.Room);
        }
    }

    public void AddRoom()
    {
        var room = new Room(RoomSeconds);
        for (int i = 0; i < echo.Length; i += SampleRate.Channels)
        {
            var (left, right) = room.Next(0.5f * (echo[i] + echo[i + 1]));
            Stereo[i] += left;
            Stereo[i + 1] += right;
        }
    }
}
