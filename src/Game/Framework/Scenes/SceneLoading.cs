/*
 * Keeps one animator for each loading type and plays its two clips as routines.
 * SceneControlManager runs LoadingStart before it swaps scenes and LoadingEnd after. Both need the
 * same type, because the screen that the first activates stays active until the second has played.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Velmorra.Framework;

/// <summary>Plays the loading screens: each closes over the old scene and opens again over the new one.</summary>
public sealed class SceneLoading : Component
{
    public readonly Dictionary<LoadingType, Animator> loadingAnimation = [];

    public IEnumerator<Wait> LoadingStart(LoadingType type)
    {
        if (type == LoadingType.None) yield break;
        // Throws for a type that has no entry; None has already left above.
        var animator = loadingAnimation[type];
        animator.Object.Active = true;
        yield return Run(Play(animator, "LoadingStart"));
    }

    public IEnumerator<Wait> LoadingEnd(LoadingType type)
    {
        if (type == LoadingType.None) yield break;
        var animator = loadingAnimation[type];
        yield return Run(Play(animator, "LoadingEnd"));
        animator.Object.Active = false;
    }

    static IEnumerator<Wait> Play(Animator animator, string state)
    {
        animator.IsUnscaled = true;
        animator.Play(state);
        yield return Wait.EndOfFrame;
        while (animator.NormalizedTime() < 1) yield return Wait.NextFrame;
    }
}
