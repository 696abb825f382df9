namespace Velmorra.Framework;

public enum PopupTransitionEvent
{
    /// <summary>On the stack, its contents still to be filled in.</summary>
    PreEnter,

    /// <summary>Its opening motion is over.</summary>
    PostEnter,

    /// <summary>Off the stack, before its closing motion.</summary>
    PreExit,

    /// <summary>Known to listeners, but never told.</summary>
    PostExit,
}
