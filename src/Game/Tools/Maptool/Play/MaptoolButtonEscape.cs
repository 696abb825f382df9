/*
 * Leaves a test play through SetActiveInGame(false), which stops the game and the scripted player
 * and brings the editing panels back. The key goes through the button's own Click, so both ways
 * run the same handler.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Ends a test play, by a click or the Escape key.</summary>
public sealed class MaptoolButtonEscape : Button
{
    public MaptoolButtonEscape(MaptoolManager maptoolManager) : base(Look.Gold, 420, 66, "Back to editing (Esc)")
    {
        Clicked = () => maptoolManager.SetActiveInGame(false);
        Components.Add(new EscapeKey(this));
    }

    sealed class EscapeKey(Button button) : Component, IUpdate
    {
        public void Update()
        {
            if (Keys.WentDown(Key.Escape)) button.Click();
        }
    }
}
