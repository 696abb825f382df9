namespace Velmorra.Engine.Sound;

/// <summary>The final processing of a whole piece of music.</summary>
static class Master
{
    /// <summary>Raises the treble above 7 kHz, where bells, plucks and brushes are heard.</summary>
    public static void AddAir(Span<float> stereo)
    {
        const float Border = 7000, Follow = MathF.Tau * Border / SampleRate.Hertz / (1 + MathF.Tau * Border / SampleRate.Hertz), Lift = 0.6f;
        float left = 0, right = 0;
        for (int i = 0; i < stereo.Length; i += SampleRate.Channels)
        {
            left += Follow * (stereo[i] - left);
            right += Follow * (stereo[i + 1] - right);
            stereo[i] += Lift * (stereo[i] - left);
            stereo[i + 1] += Lift * (stereo[i + 1] - right);
        }
    }

    /// <summary>
    /// Makes the sections equally loud, whichever instruments play there and however high. Only very quiet ones stay
    /// quieter. The volume that is written for a section is then added. Towards the end of each section the gain moves
    /// smoothly to that of the next.
    /// </summary>
    public static void Level(Span<float> stereo, Song song)
    {
        const float Breath = 0.5f, Most = 12;
        float least = Loudness.Of(stereo) - Most;
        int breath = SampleRate.Channels * SampleRate.Frames(Breath), start = 0, bars = 0;
        var gains = new Dictionary<Song.Turn, float>();
        float last = 0;
        foreach (var turn in song.Opening.Concat(song.Order).Concat(song.Order))
        {
            bars += turn.Section.Bars;
            int end = Math.Min(stereo.Length, SampleRate.Channels * SampleRate.Frames(bars * song.SecondsOfBar));
            if (start == end) break;
            if (!gains.TryGetValue(turn, out float gain))
                gains[turn] = gain = MathF.Pow(10, (turn.Section.Volume - Math.Max(least, Loudness.Of(stereo[start..end]))) / 20);
            foreach (ref float sample in stereo[start..end]) sample *= gain;
            for (int i = 1; i < Math.Min(start, breath); i++) stereo[start - i] *= 1 + (gain / last - 1) * (1 - i / (float)breath);
            (start, last) = (end, gain);
        }
    }
}
