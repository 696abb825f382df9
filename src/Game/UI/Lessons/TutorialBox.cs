using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>The girl tells what to do.</summary>
public sealed class TutorialBox : Panel
{
    readonly Label localization = new(Look.Body with { Size = 28, Align = TextAlign.Left }) { X = 76, Width = 480, Height = 110 };

    public TutorialBox() : base(Look.Cream, 690, 156)
    {
        Name = "Words";
        Children.Add(new Image("Girl_Portrait_Happy", 128, 128) { X = -250 });
        Children.Add(localization);
    }

    public void Init(string term) => localization.Term = term;
}
