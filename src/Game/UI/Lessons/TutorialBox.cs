using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>The box in which the girl tells the player what to do.</summary>
public sealed class TutorialBox : Panel
{
    /// <summary>
    /// Lowest and Highest limit the place of the box over a board. Room and GoOnRoom are the heights of its text and of the small line
    /// below. The lowest box covers the boosters, which are disabled during the lesson.
    /// </summary>
    const float Lowest = 102, Highest = 1010, Room = 116, GoOnRoom = 22;

    /// <summary>The term of "Tap to continue", the usual line for <see cref="GoOnTerm"/>.</summary>
    public const string GoOn = "Tutorial_GoOn";

    readonly Label localization = new(Look.Body with { Size = 28, Align = TextAlign.Left }) { X = 76, Width = 480, Height = Room };

    readonly Label goOn =
        new(Look.Small with { Size = 20, Align = TextAlign.Right, Fill = Color.Hex(0xb0703a) }) { X = 90, Y = -48, Width = 460, Active = false };

    public TutorialBox() : base(Look.Cream, 690, 156)
    {
        Name = "Words";
        SeenBeyond = PopupFrame.SeenBeside;
        Children.Add(new Image("Girl_Portrait_Happy", 128, 128) { X = -250 });
        Children.Add(localization);
        Children.Add(goOn);
    }

    /// <summary>The term of a small line like "Tap to continue". Null if the player has to do something else.</summary>
    public string? GoOnTerm
    {
        set
        {
            goOn.Active = value != null;
            if (value != null) goOn.Term = value;
            (localization.Y, localization.Height) = goOn.Active ? (GoOnRoom / 2, Room - GoOnRoom) : (0, Room);
        }
    }

    public void Init(string term) => localization.Term = term;

    /// <summary>
    /// Explains a move on a board. The height says where the box stands over the board: 0 at its lower end, 1 at its top.
    /// </summary>
    public void Teach(string move, float height)
    {
        Init("Tutorial_" + move);
        AnchoredPosition = new(0, float.Lerp(Lowest, Highest, Math.Clamp(height, 0, 1)));
        Active = true;
    }
}
