using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Hands out copies of templates and takes them back. Free copies are inactive children of the pool.</summary>
public abstract class ObjectPool<T>(ICollection<SceneObject> currentActivatedObjects, bool keepsWorldPose) : SceneSingleton<T>
    where T : ObjectPool<T>, new()
{
    readonly Dictionary<SceneObject, Template> activedObjectList = [];
    readonly Dictionary<Template, Queue<SceneObject>> unActiveObjectList = [];

    /// <summary>Raised when an object has returned to the pool. Listeners then stop what they have started on that object.</summary>
    public event Action<SceneObject>? Returned;

    /// <summary>
    /// Takes a copy of a template from the pool, or makes one, and puts it below a parent. Without a parent it stands at the top of
    /// the active scene. It wakes before it is placed.
    /// </summary>
    public SceneObject? GenerateObject(Template? originObj, SceneObject? parent)
    {
        if (originObj == null) return null;
        var free = TakeFree(originObj);
        var thing = free ?? Create(originObj);
        thing.SetParent(parent, keepsWorldPose);
        if (free != null) thing.Active = true;
        var model = originObj.Prototype;
        thing.Scale = model.Scale;
        thing.Position = default;
        thing.WorldRotation = model.WorldRotation;
        currentActivatedObjects.Add(thing);
        return thing;
    }

    public TPart? GenerateObject<TPart>(Template? originObj, SceneObject? parent) where TPart : class =>
        GenerateObject(originObj, parent)?.Get<TPart>();

    /// <summary>
    /// Takes an object back into the pool. Doing so twice does no harm. An object that isn't from this pool is destroyed.
    /// </summary>
    public void UnActiveObject(SceneObject? obj)
    {
        if (!obj.IsAlive()) return;
        if (GetOriginObject(obj) is not { } origin)
        {
            DestroyStranger(obj);
            return;
        }
        // This comes first, since some objects return themselves to the pool when they are switched off.
        obj.Active = false;
        if (obj.Parent == Object) return;
        obj.SetParent(Object, keepsWorldPose);
        FreeOf(origin).Enqueue(obj);
        currentActivatedObjects.Remove(obj);
        Returned?.Invoke(obj);
    }

    /// <summary>Makes copies of a template until this many of them are free.</summary>
    public void GenerateInAdvance(Template? originObj, int generateCount)
    {
        if (originObj == null) return;
        originObj.Use();
        for (int missing = generateCount - FreeOf(originObj).Count; missing > 0; missing--) StoreNew(Create(originObj));
    }

    /// <summary>Takes back all objects that would be destroyed with the scene.</summary>
    public void ReturnActivatingObjects()
    {
        foreach (var thing in currentActivatedObjects.ToArray())
            if (thing.IsAlive() && thing.Scene != Scenes.Persistent) UnActiveObject(thing);
    }

    /// <summary>Forgets destroyed objects, and destroys the free copies of templates that are no longer in use.</summary>
    public void ReleaseUnused()
    {
        foreach (var thing in activedObjectList.Keys.Where(static thing => thing.IsDestroyed).ToArray()) Forget(thing);
        foreach (var origin in unActiveObjectList.Keys.Where(static origin => !origin.IsInUse).ToArray())
        {
            unActiveObjectList.Remove(origin, out var free);
            foreach (var thing in free!)
            {
                Forget(thing);
                thing.Destroy();
            }
        }
    }

    void Forget(SceneObject thing)
    {
        activedObjectList.Remove(thing);
        currentActivatedObjects.Remove(thing);
    }

    /// <summary>Adds an object that was made in advance to the free objects.</summary>
    protected abstract void StoreNew(SceneObject thing);

    protected virtual void DestroyStranger(SceneObject stranger) => stranger.Destroy();

    protected virtual SceneObject Create(Template origin)
    {
        var thing = origin.Create();
        thing.Name = origin.Name;
        thing.Position = default;
        thing.Rotation = 0;
        activedObjectList[thing] = origin;
        return thing;
    }

    Template? GetOriginObject(SceneObject obj) => activedObjectList.GetValueOrDefault(obj);

    SceneObject? TakeFree(Template origin)
    {
        if (!unActiveObjectList.TryGetValue(origin, out var free)) return null;
        while (free.TryDequeue(out var thing))
            if (thing.IsAlive()) return thing;
        return null;
    }

    Queue<SceneObject> FreeOf(Template origin)
    {
        if (!unActiveObjectList.TryGetValue(origin, out var free)) unActiveObjectList[origin] = free = new();
        return free;
    }
}
