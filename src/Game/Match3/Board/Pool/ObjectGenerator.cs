using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The pool of everything that comes and goes on a board, by template. Users give objects back, never destroy them.</summary>
public sealed class ObjectGenerator : SceneSingleton<ObjectGenerator>
{
    readonly HashSet<SceneObject> currentActivatedObjects = [];
    readonly Dictionary<Template, Queue<SceneObject>> unActiveObjectList = [];

    public SceneObject? GenerateObject(Template? originObj, SceneObject? parent)
    {
        if (originObj == null) return null;
        var thing = TakeFree(originObj);
        if (thing == null)
        {
            thing = Make(originObj);
            thing.SetParent(parent);
        }
        else
        {
            thing.SetParent(parent);
            thing.Active = true;
        }
        var prototype = originObj.Prototype;
        thing.Scale = prototype.Scale;
        thing.Position = Vector3.Zero;
        thing.Rotation = prototype.Rotation;
        currentActivatedObjects.Add(thing);
        return thing;
    }

    public T? GenerateObject<T>(Template? originObj, SceneObject? parent) where T : class =>
        GenerateObject(originObj, parent)?.Get<T>();

    /// <summary>Gives an object back. A second return of the same object is ignored, a foreign object destroyed.</summary>
    public void UnActiveObject(SceneObject? obj)
    {
        if (!obj.IsAlive()) return;
        if (obj.Template is not { } template)
        {
            obj.Destroy();
            return;
        }
        if (currentActivatedObjects.Remove(obj)) Store(template, obj);
    }

    /// <summary>What was destroyed with its parent never comes back.</summary>
    public void ForgetDestroyed() => currentActivatedObjects.RemoveWhere(static thing => thing.IsDestroyed);

    public void GenerateInAdvance(Template? originObj, int generateCount)
    {
        if (originObj == null) return;
        for (int missing = generateCount - FreeQueue(originObj).Count; missing > 0; missing--)
        {
            var thing = Make(originObj);
            thing.Active = false;
            Store(originObj, thing);
        }
    }

    public void ReturnActivatingObjects()
    {
        foreach (var thing in currentActivatedObjects.ToArray())
            if (thing.IsAlive() && thing.Scene != Scenes.Persistent) UnActiveObject(thing);
    }

    void Store(Template template, SceneObject thing)
    {
        thing.Active = false;
        thing.SetParent(Object);
        FreeQueue(template).Enqueue(thing);
    }

    SceneObject? TakeFree(Template template)
    {
        if (!unActiveObjectList.TryGetValue(template, out var queue)) return null;
        while (queue.TryDequeue(out var thing))
            if (thing.IsAlive()) return thing;
        return null;
    }

    Queue<SceneObject> FreeQueue(Template template) =>
        unActiveObjectList.TryGetValue(template, out var queue) ? queue : unActiveObjectList[template] = new();

    static SceneObject Make(Template template)
    {
        try
        {
            var thing = template.Create();
            thing.Name = template.Name;
            return thing;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"template {template}");
            throw;
        }
    }
}
