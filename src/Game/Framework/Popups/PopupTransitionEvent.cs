namespace Velmorra.Framework;

public enum PopupTransitionEvent
{
    /// <summary>The popup is open, but its contents are still to be filled in.</summary>
    PreEnter,

    /// <summary>The popup's opening animation is over.</summary>
    PostEnter,

    /// <summary>The popup is closed, but its closing animation is still to come.</summary>
    PreExit,

    /// <summary>Never sent.</summary>
    PostExit,
}
