using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Velmorra.UI;

/// <summary>
/// A counter of something that the player saves up, like coins. It follows the player's record, or shows a number that it is given.
/// </summary>
public abstract class BalancePanel(string icon, PlayerDataManager.EventType change) : Component
{
    readonly CounterFrame frame = new(icon);

    /// <summary>Whether the counter follows the player's record. Off while something earned is still flying to the counter.</summary>
    public bool autoText { get; set; } = true;

    protected abstract int Balance { get; }

    protected override void OnWake() => PlayerDataManager.AddEvent(change, Follow);

    /// <summary>
    /// Shows the current number. It may have changed while the counter was hidden, for example because another player has logged in.
    /// </summary>
    protected override void OnEnable() => Follow();

    protected override void OnDestroy() => PlayerDataManager.RemoveEvent(change, Follow);

    public void Refresh() => Show(Balance);

    /// <summary>Shows this number, whatever the player really has.</summary>
    public void Show(int count) => GameUtils.GetThousandCommaText(frame.Number, count);

    public Tween CountTo(int from, int to, float seconds) => frame.Number.CountTo(from, to, seconds);

    /// <summary>Puts the counter into its frame. The frame has a plus if there is an action that leads to more.</summary>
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
