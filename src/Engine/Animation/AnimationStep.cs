namespace Velmorra.Engine.Animation;

/// <summary>The part of the frame in which tweens, animators, skeletons and particles advance, in this order.</summary>
static class AnimationStep
{
    public static readonly MovingList Tweens = new(), Animators = new(), Skeletons = new(), Effects = new();

    public static void Run()
    {
        Tweens.Run();
        Animators.Run();
        Skeletons.Run();
        Effects.Run();
    }

    public static void Reset()
    {
        Tweens.Clear();
        Animators.Clear();
        Skeletons.Clear();
        Effects.Clear();
    }
}
