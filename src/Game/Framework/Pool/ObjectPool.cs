using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Hands out copies of templates and takes them back. Free ones hang below the pool, inactive.</summary>
public abstract class ObjectPool<T>(ICollection<SceneObject> currentActivatedObjects, bool keepsWorldPose) : SceneSingleton<T>
    where T : ObjectPool<T>, new()
{
    readonly Dictionary<SceneObject, Template> activedObjectList = [];
    readonly Dictionary<Template, Queue<SceneObject>> unActiveObjectList = [];

    /// <summary>An object has come back, whoever brought it: what its last user had begun with it ends.</summary>
    public event Action<SceneObject>? Returned;

    /// <summary>An instance under a parent, or at the top of the active scene. It wakes before it is placed.</summary>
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

    /// <summary>Takes an instance back; one that is free already stays so, and a stranger is destroyed.</summary>
    public void UnActiveObject(SceneObject? obj)
    {
        if (!obj.IsAlive()) return;
        if (GetOriginObject(obj) is not { } origin)
        {
            DestroyStranger(obj);
            return;
        }
        // First, since some return themselves as they are switched off.
        obj.Active = false;
        if (obj.Parent == Object) return;
        obj.SetParent(Object, keepsWorldPose);
        FreeOf(origin).Enqueue(obj);
        currentActivatedObjects.Remove(obj);
        Returned?.Invoke(obj);
    }

    /// <summary>Fills up the free instances of a template.</summary>
    public void GenerateInAdvance(Template? originObj, int generateCount)
    {
        if (originObj == null) return;
        originObj.Use();
        for (int missing = generateCount - FreeOf(originObj).Count; missing > 0; missing--) StoreNew(Create(originObj));
    }

    /// <summary>Takes back all that would die with the scene.</summary>
    public void ReturnActivatingObjects()
    {
        foreach (var thing in currentActivatedObjects.ToArray())
            if (thing.IsAlive() && thing.Scene != Scenes.Persistent) UnActiveObject(thing);
    }

    /// <summary>Forgets what others have destroyed, and destroys the free instances of templates that are out of use.</summary>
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

    /// <summary>Puts one that was made in advance among the free.</summary>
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
