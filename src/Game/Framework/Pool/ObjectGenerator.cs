using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>The pool of popups and of other objects in the interface.</summary>
public sealed class ObjectGenerator() : ObjectPool<ObjectGenerator>(new List<SceneObject>(), keepsWorldPose: true)
{
    /// <summary>
    /// Adds an object that was made in advance to the free objects, but only at the end of the frame. Until then the object is active.
    /// </summary>
    protected override void StoreNew(SceneObject thing)
    {
        thing.Position = Object.WorldPosition;
        thing.SetParent(null);
        Run(UnActiveDelayFrame(thing));
    }

    protected override void DestroyStranger(SceneObject stranger)
    {
        stranger.SetParent(null, keepWorldPose: true);
        stranger.Destroy();
    }

    IEnumerator<Wait> UnActiveDelayFrame(SceneObject thing)
    {
        yield return Wait.EndOfFrame;
        UnActiveObject(thing);
    }
}
