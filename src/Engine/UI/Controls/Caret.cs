/*
 * Draws a thin blinking line, which stays inactive until its user activates it.
 */
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>The blinking line where the next letter goes.</summary>
sealed class Caret : Image
{
    sealed class Blinking : Component, IUpdate
    {
        /// <summary>
        /// Unscaled time keeps it blinking at scale 0, visible for 0.55 s of each second.
        /// </summary>
        public void Update() => ((Visual)Object).Visible = Time.UnscaledNow % 1 < 0.55f;
    }

    public Caret(float height) : base(Look.Brown, 3, height)
    {
        Name = "Caret";
        Anchors = Anchors.Left;
        Active = false;
        Components.Add(new Blinking());
    }
}
