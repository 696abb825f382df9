namespace Velmorra.Engine.Animation;

/// <summary>How a change speeds up and slows down. In starts softly, Out ends softly.</summary>
public enum Ease : byte
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    const float Overshoot = 1.70158f;

    /// <summary>How much of a change is done after this share of its time. Exactly 0 at the start and 1 at the end.</summary>
    public static float At(this Ease ease, float time)
    {
        if (time <= 0) return 0;
        if (time >= 1) return 1;
        if (ease == Ease.Linear) return time;
        int family = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(family, time),
            1 => 1 - In(family, 1 - time),
            _ => time < 0.5f ? In(family, time * 2) / 2 : 1 - In(family, 2 - time * 2) / 2,
        };
    }

    static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        6 => t * t * ((Overshoot + 1) * t - Overshoot),
        _ => 1 - Bounce(1 - t),
    };

    /// <summary>
    /// The path of a falling ball: it starts at 0 and hits the floor at 1, where it bounces three times, each time lower.
    /// </summary>
    static float Bounce(float t)
    {
        const float pull = 7.5625f, part = 1 / 2.75f;
        if (t < part) return pull * t * t;
        if (t < 2 * part) return pull * (t -= 1.5f * part) * t + 0.75f;
        if (t < 2.5f * part) return pull * (t -= 2.25f * part) * t + 0.9375f;
        return pull * (t -= 2.625f * part) * t + 0.984375f;
    }
}
