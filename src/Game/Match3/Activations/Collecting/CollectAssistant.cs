using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Tells listeners about every collected block, by its collect key. Blocks from a crush are reported late in the frame, so that
/// the icons of one key leave one after another.
/// </summary>
public sealed class CollectAssistant : Component, ILateUpdate
{
    const float Stagger = 0.07f;

    readonly Dictionary<string, CrushInfo> dicEventCrushInfo = [];
    readonly OrderedDictionary<string, List<CollectInfo>> dicEventCollectInfo = [];

    /// <summary>The parent of the flying icons.</summary>
    public SceneObject collectParent = null!;
    public readonly Dictionary<string, List<Action<CollectInfo>>> eventData = [];
    public readonly Dictionary<string, List<Collector>> collectors = [];

    int ILateUpdate.LateOrder => LateOrder.CollectBus;

    /// <summary>
    /// Puts icons that are still flying from an earlier level back into the pool, and forgets collected blocks that weren't
    /// reported yet.
    /// </summary>
    public void Initialize()
    {
        dicEventCrushInfo.Clear();
        dicEventCollectInfo.Clear();
        foreach (var flight in collectParent.Children.ToArray()) ObjectGenerator.Instance.UnActiveObject(flight);
    }

    public void Collect(string key, CollectInfo collectInfo, CrushInfo? crushInfo = null)
    {
        if (crushInfo is not { } crush)
        {
            Deliver(key, collectInfo);
            return;
        }
        dicEventCrushInfo.TryAdd(key, crush);
        if (!dicEventCollectInfo.TryGetValue(key, out var waiting)) dicEventCollectInfo[key] = waiting = [];
        waiting.Add(collectInfo);
    }

    public void LateUpdate()
    {
        if (dicEventCrushInfo.Count == 0) return;
        for (int k = 0; k < dicEventCollectInfo.Count; k++)
        {
            var (key, waiting) = dicEventCollectInfo.GetAt(k);
            if (waiting.Count == 0) continue;
            for (int i = 0; i < waiting.Count; i++)
            {
                if (!dicEventCrushInfo[key].specialCrush) waiting[i].delay += i * Stagger;
                Deliver(key, waiting[i]);
            }
            waiting.Clear();
            // The entry is removed here, not after the loop: a listener may have crushed another block whose key the loop has
            // already passed. That block is reported in the next frame.
            dicEventCrushInfo.Remove(key);
        }
    }

    void Deliver(string key, CollectInfo info)
    {
        if (eventData.TryGetValue(key, out var listeners))
            foreach (var listener in listeners.ToArray()) listener(info);
        if (collectors.TryGetValue(key, out var line) && line.Count > 0) line[0].ev(info);
    }

    public void AddEvent(string key, Action<CollectInfo> ev)
    {
        if (!eventData.TryGetValue(key, out var listeners)) eventData[key] = listeners = [];
        listeners.Add(ev);
    }

    public void RemoveEvent(string key, Action<CollectInfo> ev)
    {
        if (eventData.TryGetValue(key, out var listeners)) listeners.Remove(ev);
    }

    public void RemoveAllEvent() => eventData.Clear();

    /// <summary>
    /// Adds a collector for a key. Only the first collector of each key receives blocks. The new one is placed right behind the
    /// first one of lower priority, or in front if there is none. This isn't a sort: the order in which collectors are added
    /// matters.
    /// </summary>
    public void AddCollector(string key, int priority, Action<CollectInfo> ev)
    {
        if (!collectors.TryGetValue(key, out var line)) collectors[key] = line = [];
        line.Insert(line.FindIndex(other => other.priority < priority) + 1, new(priority, ev));
    }

    public void RemoveCollector(string key, Action<CollectInfo> ev)
    {
        if (collectors.TryGetValue(key, out var line) && line.FindIndex(collector => collector.ev == ev) is >= 0 and var index) line.RemoveAt(index);
    }

    public void RemoveAllCollectors() => collectors.Clear();
    public bool IsExistCollector(string key) => collectors.TryGetValue(key, out var line) && line.Count > 0;

    /// <summary>
    /// Flies the icon of a block to a target, and calls back when it lands. Once the level has stopped, no icon flies and there is
    /// no callback.
    /// </summary>
    public void PlayCollectAnimation(Vector3 origin, Vector3 target, Block block, float delay, Action? onEnd, CollectType type)
    {
        if (InGameManager.Instance.state == InGameManager.GameState.Stop) return;
        var objects = BoardManager.Instance.objects;
        var flight = ObjectGenerator.Instance.GenerateObject<CollectAnimation>(objects.collector, collectParent)!;
        var resource = objects.GetVisual(block);
        flight.Object.WorldPosition = origin;
        var trail = ObjectGenerator.Instance.GenerateObject<Effect>(block.GetCollectEffect(resource), flight.Object);
        var point = (origin + target) / 2;
        if (type == CollectType.Bezier) point.Y = Math.Min(origin.Y, target.Y) - 400;
        flight.Initialize(origin, point, target, block.GetCollectIcon(resource), delay, onEnd, trail);
        flight.Object.Scale = new(block is Block_Normal ? 1.08f : 1);
    }
}
