using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A button that stops the scripted player and leaves the board as it is. Hidden while none is playing.</summary>
public sealed class MaptoolButtonStop : Rect
{
    public MaptoolButtonStop(MaptoolManager maptoolManager) : base(260, 66)
    {
        var button = new Button(Look.Red, Width, Height, "Stop the player") { Active = false, Clicked = () => maptoolManager.aiTester.Stop() };
        Children.Add(button);
        Components.Add(new WhilePlayed(maptoolManager, button));
    }

    sealed class WhilePlayed(MaptoolManager manager, Button button) : Component, IUpdate
    {
        public void Update() => button.Active = manager.aiTester.isPlaying;
    }
}
