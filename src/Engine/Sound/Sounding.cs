namespace Velmorra.Engine.Sound;

/// <summary>One start of an effect, for who may want to end it early. Others of its kind sound on.</summary>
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
