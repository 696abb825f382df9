namespace Velmorra.Engine.Sound;

/// <summary>The final processing of a whole piece of music.</summary>
static class Master
{
    /// <summary>
    /// Clears the sound of many instruments together: less at the pitch where the middle notes of all of them pile up, and more of the
    /// treble, where bells, plucks and brushes are heard.
    /// </summary>
    public static void Clear(Span<float> stereo)
    {
        const float Pile = 650, LessPile = 0.4f, Treble = 6000, MoreTreble = 1.5f;
        Filter leftPile = new(FilterKind.Band, 0.65f), leftTreble = new(FilterKind.High, 0.5f);
        leftPile.Tune(Pile);
        leftTreble.Tune(Treble);
        var (rightPile, rightTreble) = (leftPile, leftTreble);
        for (int i = 0; i < stereo.Length; i += SampleRate.Channels)
        {
            float left = stereo[i], right = stereo[i + 1];
            left -= LessPile * leftPile.Next(left);
            right -= LessPile * rightPile.Next(right);
            stereo[i] = left + MoreTreble * leftTreble.Next(left);
            stereo[i + 1] = right + MoreTreble * rightTreble.Next(right);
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

    /// <summary>
    /// Gives the music its average loudness, and turns down the moments that would stick out, because many instruments strike together.
    /// The gain changes slowly, so the stroke itself stays as sharp as it is.
    /// </summary>
    /// <param name="restart">The audio frame with which the music continues after its end.</param>
    public static void Balance(Span<float> stereo, float decibels, int restart)
    {
        const int Moment = 8;
        const float Silence = 1e-12f;
        float[] moments = Loudness.PowerOfMoments(stereo, Moment);
        // An average in which loud moments count more than quiet ones and rests.
        float most = moments.Sum(power => power * power) / (moments.Sum() + Silence);
        float usual = MathF.Pow(10, decibels / 20) / MathF.Sqrt(moments.Average(power => Math.Min(power, most)) + Silence);
        float[] gains = [.. moments.Select(power => power > most ? usual * MathF.Sqrt(most / power) : usual), usual];
        gains[^1] = gains[^2] = gains[SampleRate.Channels * restart / Loudness.Hop];
        Samples.Scale(stereo, gains, Loudness.Hop);
    }
}
