using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Velmorra.UI;

/// <summary>A counter of something that the player saves up. It follows the record by itself, or is told what to show.</summary>
public abstract class BalancePanel(string icon, PlayerDataManager.EventType change) : Component
{
    readonly CounterFrame frame = new(icon);

    /// <summary>Off while what was earned is still on its way to the counter.</summary>
    public bool autoText { get; set; } = true;

    protected abstract int Balance { get; }

    protected override void OnWake() => PlayerDataManager.AddEvent(change, Follow);

    /// <summary>A popup may have waited for long, and the player be another one.</summary>
    protected override void OnEnable() => Follow();

    protected override void OnDestroy() => PlayerDataManager.RemoveEvent(change, Follow);

    public void Refresh() => Show(Balance);

    /// <summary>Another number than the balance.</summary>
    public void Show(int count) => GameUtils.GetThousandCommaText(frame.Number, count);

    public Tween CountTo(int from, int to, float seconds) => frame.Number.CountTo(from, to, seconds);

    /// <summary>Without a way to more there is no plus.</summary>
    protected CounterFrame Framed(Action? more)
    {
        frame.More = more;
        frame.Components.Add(this);
        return frame;
    }

    void Follow()
    {
        if (autoText) Refresh();
    }
}
