using Velmorra.Engine;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>
/// The pool of everything that comes and goes on a board. Users give objects back and don't destroy them. Only an old board's cells
/// are destroyed.
/// </summary>
public sealed class ObjectGenerator() : ObjectPool<ObjectGenerator>(new HashSet<SceneObject>(), keepsWorldPose: false)
{
    protected override SceneObject Create(Template origin)
    {
        try
        {
            return base.Create(origin);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"template {origin}");
            throw;
        }
    }

    /// <summary>
    /// Puts an object that was made in advance into the pool at once. Otherwise a second request in the same frame would
    /// make more objects.
    /// </summary>
    protected override void StoreNew(SceneObject thing) => UnActiveObject(thing);
}
