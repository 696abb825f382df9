using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Hands out copies of templates and takes them back. Free ones hang below the pool, inactive.</summary>
public sealed class ObjectGenerator : SceneSingleton<ObjectGenerator>
{
    readonly List<SceneObject> currentActivatedObjects = [];
    readonly Dictionary<SceneObject, Template> activedObjectList = [];
    readonly Dictionary<Template, Queue<SceneObject>> unActiveObjectList = [];

    /// <summary>An object has come back, whoever brought it: what its last user had begun with it ends.</summary>
    public event Action<SceneObject>? Returned;

    /// <summary>An instance under a parent, or at the top of the active scene. It wakes before it is placed.</summary>
    public SceneObject? GenerateObject(Template? originObj, SceneObject? parent)
    {
        if (originObj == null) return null;
        var thing = TakeFree(originObj);
        if (thing != null)
        {
            thing.SetParent(parent, keepWorldPose: true);
            thing.Active = true;
        }
        else
        {
            thing = Create(originObj);
            thing.SetParent(parent, keepWorldPose: true);
        }
        var model = originObj.Prototype;
        thing.Scale = model.Scale;
        thing.Position = default;
        thing.WorldRotation = model.WorldRotation;
        currentActivatedObjects.Add(thing);
        return thing;
    }

    public T? GenerateObject<T>(Template? originObj, SceneObject? parent) where T : class => GenerateObject(originObj, parent)?.Get<T>();

    /// <summary>Takes an instance back; one that is free already stays so, and a stranger is destroyed.</summary>
    public void UnActiveObject(SceneObject? obj)
    {
        if (!obj.IsAlive()) return;
        if (GetOriginObject(obj) is not { } origin)
        {
            obj.SetParent(null, keepWorldPose: true);
            obj.Destroy();
            return;
        }
        // First, since some return themselves as they are switched off.
        obj.Active = false;
        var free = FreeOf(origin);
        if (free.Contains(obj)) return;
        obj.SetParent(Object, keepWorldPose: true);
        free.Enqueue(obj);
        currentActivatedObjects.Remove(obj);
        Returned?.Invoke(obj);
    }

    /// <summary>Fills up the free instances of a template. New ones are active until the end of the frame.</summary>
    public void GenerateInAdvance(Template originObj, int generateCount)
    {
        for (int missing = generateCount - FreeOf(originObj).Count; missing > 0; missing--)
        {
            var thing = Create(originObj);
            thing.Position = Object.WorldPosition;
            thing.SetParent(null);
            Run(UnActiveDelayFrame(thing));
        }
    }

    /// <summary>Takes back all that would die with the scene.</summary>
    public void ReturnActivatingObjects()
    {
        foreach (var thing in currentActivatedObjects.ToArray())
            if (thing.IsAlive() && thing.Scene != Scenes.Persistent) UnActiveObject(thing);
    }

    SceneObject Create(Template origin)
    {
        var thing = origin.Create();
        thing.Name = origin.Name;
        thing.Position = default;
        thing.Rotation = 0;
        activedObjectList[thing] = origin;
        return thing;
    }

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

    Template? GetOriginObject(SceneObject obj) => activedObjectList.GetValueOrDefault(obj);

    IEnumerator<Wait> UnActiveDelayFrame(SceneObject obj)
    {
        yield return Wait.EndOfFrame;
        UnActiveObject(obj);
    }
}
