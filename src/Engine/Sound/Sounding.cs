namespace Velmorra.Engine.Sound;

/// <summary>A sound effect that has been started, and can be stopped before its end. Other starts of the same effect play on.</summary>
public struct Sounding
{
    readonly int number;
    Clip? clip;

    internal Sounding(Clip clip) => (this.clip, number) = (clip, ++clip.Starts);

    internal readonly MixCommand Start(float volume, int step) => new(MixAction.Start, clip, volume, step, Number: number);

    public void Stop()
    {
        if (clip != null) Audio.Post(new(MixAction.Stop, clip, Number: number));
        clip = null;
    }
}
