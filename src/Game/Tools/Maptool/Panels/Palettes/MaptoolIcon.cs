using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The icon of a kind of block or piece, turned as it is on the board. Empty if the kind has no picture.</summary>
public sealed class MaptoolIcon : Image
{
    public MaptoolIcon(float side)
    {
        Size = new(side);
        KeepsAspect = true;
    }

    /// <summary>Shows a block with its current properties.</summary>
    public void ShowBlock(Block block, ObjectContainer container)
    {
        var resource = container.GetVisual(block);
        Show(block.GetMaptoolIcon(resource), resource);
    }

    /// <summary>Shows a block as the player sees it among the goals.</summary>
    public void ShowGoal(Block block, ObjectContainer container)
    {
        var resource = container.GetVisual(block);
        Show(block.GetMissionIcon(resource), resource);
    }

    /// <summary>Shows an icon, or the kind's common one if there is none: not every number that can be typed has a picture.</summary>
    void Show(Sprite? icon, ResourceObject? resource)
    {
        Sprite = icon ?? resource?.commonIcon;
        Rotation = resource?.Object.Rotation ?? 0;
    }
}
