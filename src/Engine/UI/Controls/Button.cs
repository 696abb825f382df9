using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>
/// A button. It is pressed when a finger touches it, and clicked when the finger is lifted on it. Without a skin, only its
/// content is visible. Listeners are added, removed and replaced as <c>Clicked += …</c>, <c>-=</c> and <c>=</c>.
/// </summary>
public class Button : Rect, IPointerTaker
{
    readonly ButtonFace face;
    Skin? skin;
    bool interactable = true, isHeld;

    public Button(Skin? skin, float width = 220, float height = 84, string text = "") : base(width, height)
    {
        this.skin = skin;
        skin?.Prepare();
        CatchesTouches = true;
        Motion = new(this);
        face = new(this);
        if (text != "") Label.Text = text;
    }

    /// <summary>Called when any button that works is pressed, and when it is released: to play a sound or let the device vibrate.</summary>
    public static Action<Button>? AnyPressed { get; set; }
    public static Action<Button>? AnyReleased { get; set; }

    /// <summary>Whether a press makes the usual sound. Off for a button with another one, or none.</summary>
    public bool IsSound { get; set; } = true;

    /// <summary>How the button moves when it is pressed.</summary>
    public PressMotion Motion { get; }

    public Action? Clicked { get; set; }
    public Label Label => face.Label;

    /// <summary>The name of a picture, beside the text if there is one.</summary>
    public string Icon { set => face.ShowIcon(value); }

    /// <summary>Turns only the icon, in degrees. The button itself can't be turned, since the light on it has to fall from above.</summary>
    public float IconTurn { set => face.Icon.Rotation = value; }

    public Skin? Skin { get => skin; set { skin = value; ShowState(); } }
    public bool IsPressed { get; private set; }

    /// <summary>If false, the button can't be pressed, but it still catches touches. If it has a skin, it turns grey.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (!value) SetPressed(false);
            ShowState();
        }
    }

    /// <summary>
    /// Does what a click by the player does, but without the usual sound. Ignored if the button isn't <see cref="Interactable"/>.
    /// </summary>
    public void Click()
    {
        if (!interactable) return;
        Motion.Release();
        Raise();
    }

    public bool Takes(PointerKind kind) =>
        kind is PointerKind.Down or PointerKind.Up or PointerKind.Click or PointerKind.Leave or PointerKind.Return;

    public void OnPointer(in PointerEvent e)
    {
        if (!interactable) return;
        switch (e.Kind)
        {
            case PointerKind.Down:
                isHeld = true;
                AnyPressed.Raise(this, this);
                SetPressed(true);
                break;
            case PointerKind.Up when isHeld:
                isHeld = false;
                AnyReleased.Raise(this, this);
                SetPressed(false);
                break;
            case PointerKind.Click:
                Raise();
                break;
            default:
                SetPressed(isHeld && e.Kind == PointerKind.Return);
                break;
        }
    }

    protected override void OnRunningChanged()
    {
        if (!IsRunning) SetPressed(false);
    }

    protected override void OnSizeChanged() => face?.Show();

    protected internal override void Draw(Painter painter)
    {
        if (Shown is { } look) painter.Sliced(IsPressed ? look.Pressed : look.Sprite, Corner, Size);
    }

    internal Skin? Shown => interactable || skin == null ? skin : Look.Grey;

    /// <summary>Called by a click before the listeners, for what it does to the button itself.</summary>
    protected virtual void OnClick() { }

    void Raise()
    {
        OnClick();
        Clicked.Raise(this);
    }

    void SetPressed(bool pressed)
    {
        if (IsPressed == pressed) return;
        IsPressed = pressed;
        if (pressed) Motion.Press();
        else Motion.Release();
        ShowState();
    }

    void ShowState()
    {
        Shown?.Prepare();
        face.Show();
        Picture.Changed();
    }
}
