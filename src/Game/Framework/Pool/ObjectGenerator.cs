using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>The pool of popups and whatever else the interface shows.</summary>
public sealed class ObjectGenerator() : ObjectPool<ObjectGenerator>(new List<SceneObject>(), keepsWorldPose: true)
{
    /// <summary>New ones are active until the end of the frame.</summary>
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
