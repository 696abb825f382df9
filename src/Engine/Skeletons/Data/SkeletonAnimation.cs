namespace Velmorra.Engine.Skeletons;

/// <summary>What some bones and slots do over time, relative to their pose at rest.</summary>
public sealed class SkeletonAnimation
{
    internal SkeletonAnimation(string name, long length, Timeline[] timelines)
    {
        Name = name;
        Length = length;
        Timelines = timelines;
    }

    public string Name { get; }
    public float Seconds => Ticks.ToSeconds(Length);

    internal long Length { get; }
    internal Timeline[] Timelines { get; }
}
