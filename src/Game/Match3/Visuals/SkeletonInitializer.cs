using Velmorra.Engine;
using Velmorra.Engine.Skeletons;

namespace Module_3Match;

/// <summary>Plays an animation whenever its skeleton appears: in a loop, or once, followed by another one in a loop.</summary>
public sealed class SkeletonInitializer : Component
{
    public string initAnimName = "", loopIdleName = "";
    public bool isLoop;

    protected override void OnEnable() => Play();

    public void Play()
    {
        var skeleton = (Skeleton)Object;
        skeleton.Play(0, initAnimName, isLoop);
        if (!isLoop && loopIdleName != "") skeleton.Queue(0, loopIdleName, loop: true);
    }
}
