using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>What the counters of the top bar have in common: a picture, room for a number, and a plus that leads to more.</summary>
public sealed class CounterFrame : Button
{
    public const float BarWidth = 158, BarHeight = 58, PlusSize = 40;

    const float IconSize = 70;

    Action? way;
    bool hasPlus;

    public CounterFrame(string icon) : base(null, BarWidth, BarHeight)
    {
        Name = icon;
        Children.Add(new Panel(Look.Counter, 0, 0) { Anchors = Anchors.Fill, CatchesTouches = false });
        Children.Add(Picture = new(icon, IconSize, IconSize) { Anchors = Anchors.Left, X = 17, Y = 2, KeepsAspect = true, CatchesTouches = true });
        Children.Add(Number = new(Look.Count with { Size = 26 }) { Anchors = Anchors.Fill });
        Children.Add(Plus = new(Look.GreenBadge, PlusSize, PlusSize)
        {
            Anchors = Anchors.Right, X = -4,
            Children = { new Image("Icon_Plus", 24, 24) { Y = 1 } },
        });
        More = null;
        Clicked = OpenMore;
    }

    public Image Picture { get; }
    public Label Number { get; }
    public Panel Plus { get; }

    /// <summary>What a tap does, unless a popup is open. Null for nothing; then there is no plus either.</summary>
    public Action? More { get; set => Lead(field = value, hasPlus: value != null); }

    /// <summary>Like <see cref="More"/>, but without the plus, for when the player needs no more.</summary>
    public Action NoMore { set { More = value; Lead(value, hasPlus: false); } }

    /// <summary>Whether the counter can only be read for now: taps do nothing, and the plus is hidden.</summary>
    public bool IsOnlySeen
    {
        get;
        set
        {
            field = value;
            Lead(way, hasPlus);
        }
    }

    void Lead(Action? way, bool hasPlus)
    {
        (this.way, this.hasPlus) = (way, hasPlus);
        Interactable = way != null && !IsOnlySeen;
        Plus.Active = hasPlus && !IsOnlySeen;
        Number.Margins = new(55, 6, Plus.Active ? 29 : 15, 4);
    }

    void OpenMore()
    {
        if (!PopupManager.Instance.IsOpendedPopup()) More?.Invoke();
    }
}
