using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

/// <summary>What a player sees of an activation.</summary>
static partial class ActivateTemplates
{
    static SceneObject Dress(Activates kind, Activate activate)
    {
        var thing = new SceneObject { Components = { activate } };
        if (activate is GuidedMissile missile) DressMissile(thing, missile);
        return thing;
    }

    static void DressMissile(SceneObject thing, GuidedMissile missile)
    {
        missile.shadow = new SpriteRenderer("Piece_Shadow") { Name = "Shadow", SortingOrder = 500 };
        missile.rotateTarget = new SpriteRenderer("S2_Rotor") { Name = "Rotor", SortingOrder = 502 };
        thing.Children.Add(missile.shadow);
        thing.Children.Add(new SpriteRenderer("S2_Body") { Name = "Body", SortingOrder = 501 });
        thing.Children.Add(missile.rotateTarget);
    }
}
