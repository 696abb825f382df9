using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// What popups have in common: the panel with a title on a ribbon, the dim behind it, the sounds, and a row of buttons at its foot. A
/// popup adds only its own content, which has the space in between.
/// </summary>
public sealed class PopupFrame : Panel
{
    public const float Small = 540, Medium = 620, Wide = 680;

    /// <summary>The space between the popup's edge and its content.</summary>
    public const float Side = 48;

    /// <summary>
    /// How far boxes and bars are seen outside the screen of a wide or tall window, while they pop up larger than the screen or slide in.
    /// </summary>
    public const float SeenBeside = 300;

    const float Head = 76, ButtonHeight = 100;

    readonly Popup popup;
    readonly Rect content = new() { Name = "Content", Anchors = Anchors.Fill, Margins = new(Side) };
    TitleRibbon? ribbon;
    Rect? buttons;

    public PopupFrame(Popup popup, float width, float height) : base(Look.Frame, width, height)
    {
        this.popup = popup;
        SeenBeyond = SeenBeside;
        Components.Add(popup);
        Children.Add(content);
        popup.isCloseTweening = true;
        Dim = Look.Dim;
        Sounds = ("popup_open", "popup_close");
    }

    public Color Dim { init => popup.colorBackBlock = value; }
    public (string Open, string Close) Sounds { init => (popup.openSoundID, popup.closeSoundID) = value; }

    public Skin Ribbon
    {
        get;
        set
        {
            field = value;
            ribbon?.Wear(value);
        }
    } = Look.PinkRibbon;

    /// <summary>The title on its ribbon. The ribbon is made when this is first used.</summary>
    public Label Title => (ribbon ??= MakeRibbon()).Title;

    /// <summary>What stands between the ribbon and the buttons. Positions count from the middle of that space.</summary>
    public ChildList Content => content.Children;

    /// <summary>One to three buttons at the popup's foot, all of one size. A hidden button leaves its room to the others.</summary>
    public ChildList Buttons => (buttons ??= MakeButtons()).Children;

    /// <summary>The cross in the corner that closes the popup; null if there is none.</summary>
    public Button? Cross { get; private set; }

    public Button? Guide { get; private set; }

    public bool HasCross
    {
        init
        {
            if (!value) return;
            Children.Add(Cross = new CrossButton(popup.OnPopupClose));
        }
    }

    /// <summary>What the cross does instead of closing the popup. Set <see cref="HasCross"/> first.</summary>
    public Action CrossClicked { init => Cross!.Clicked = value; }

    /// <summary>Adds a button with an "i" below the cross, and sets what it does.</summary>
    public Action GuideClicked
    {
        set => Children.Add(Guide = new InfoButton(value) { Anchors = Anchors.TopRight, X = -62, Y = -106 });
    }

    /// <summary>Pops up the ribbon, a moment after the panel.</summary>
    protected override void OnRunningChanged()
    {
        if (!IsRunning || ribbon == null) return;
        Tweens.KillAll(ribbon);
        ribbon.PopIn(0.6f, 0.3f).After(0.08f).Unscaled();
    }

    TitleRibbon MakeRibbon()
    {
        content.Margins = content.Margins with { Top = Head };
        var made = new TitleRibbon(Ribbon, Width - 190) { Anchors = Anchors.Top, Y = -8 };
        Children.Add(made);
        return made;
    }

    Rect MakeButtons()
    {
        content.Margins = content.Margins with { Bottom = Side + ButtonHeight + 12 };
        var made = new Rect
        {
            Name = "Buttons", Anchors = Anchors.BottomEdge, Margins = new(Side, Side, Side, -Side - ButtonHeight),
            Components = { new ButtonRow() },
        };
        Children.Add(made);
        return made;
    }
}
