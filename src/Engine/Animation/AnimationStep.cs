namespace Velmorra.Engine.Animation;

/// <summary>The part of the frame in which tweens, animators, skeletons and particles advance, in this order.</summary>
static class AnimationStep
{
    public static void Run()
    {
    }

    public static void Reset()
    {
    }
}
