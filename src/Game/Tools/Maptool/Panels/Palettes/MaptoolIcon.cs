using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The icon of a kind, turned as the kind is; none for a kind without a picture.</summary>
public sealed class MaptoolIcon : Image
{
    public MaptoolIcon(float side)
    {
        Size = new(side);
        KeepsAspect = true;
    }

    /// <summary>As it stands now: properties may have changed.</summary>
    public void ShowBlock(Block block, ObjectContainer container)
    {
        var resource = container.GetVisual(block);
        Show(block.GetMaptoolIcon(resource), resource);
    }

    /// <summary>As the player sees it among the goals.</summary>
    public void ShowGoal(Block block, ObjectContainer container)
    {
        var resource = container.GetVisual(block);
        Show(block.GetMissionIcon(resource), resource);
    }

    /// <summary>A kind has no picture for every number that can be typed: then it shows its common one.</summary>
    void Show(Sprite? icon, ResourceObject? resource)
    {
        Sprite = icon ?? resource?.commonIcon;
        Rotation = resource?.Object.Rotation ?? 0;
    }
}
