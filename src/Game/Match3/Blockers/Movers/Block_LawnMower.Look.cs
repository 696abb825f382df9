/*
 * Draws the mower and its number, and answers taps. SetShape must find the number's renderer
 * first, because ShowCount and SetDirection both use it and skip the number while it is null.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Sound;

namespace Module_3Match;

public sealed partial class Block_LawnMower
{
    TextRenderer? countText;

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        countText = visual.Entity?["Count"] as TextRenderer;
        ShowCount(level);
        visual.SpriteAssistant?.SetSprite(color.ToString(), 0);
        SetDirection(visual);
    }

    public override void OnInteract()
    {
        Haptics.Play(Haptic.Rigid);
        PlayState("Interact");
        Audio.Play("ob_lawn_mower_touch");
    }

    /// <summary>Turns the mower the way it will drive. The number on it stays upright.</summary>
    void SetDirection(ResourceObject resource)
    {
        // The unturned picture faces up, so U needs no angle. For L the mower turns by 90 and the
        // number by -90, which cancel out.
        float angle = direction switch { Direction.D => 180, Direction.L => 90, Direction.R => -90, _ => 0 };
        resource.Object.Rotation = angle;
        if (countText != null) countText.Rotation = -angle;
    }

    /// <summary>
    /// One hit may collect more than was needed, so a negative rest shows as 0.
    /// </summary>
    void ShowCount(int count)
    {
        if (countText != null) countText.Text = ParameterNumber.Text(Math.Max(0, count));
    }

    void CreateCollectEffect()
    {
        PlayEffect("Collect");
        PlayState("Collect");
    }
}
