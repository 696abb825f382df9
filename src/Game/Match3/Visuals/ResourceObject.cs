using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Module_3Match;

/// <summary>A component on the visual of every block and cell. It finds the visual's sprites, animator and named parts.</summary>
public sealed class ResourceObject : Component
{
    SpriteAssistant? spriteAssistant;
    Animator? animator;
    ComponentDictionary? entity;

    /// <summary>False for a kind that isn't finished: the level editor doesn't offer it.</summary>
    public bool isCompleteResource = true;
    public Sprite? commonIcon;

    /// <summary>The sound when a match or a booster makes such a block. Empty for none.</summary>
    public string createSoundId = "";

    public SpriteAssistant? SpriteAssistant => spriteAssistant ??= Object.Get<SpriteAssistant>();
    public Animator? Animator => animator ??= Object.Get<Animator>();
    public ComponentDictionary? Entity => entity ??= Object.Get<ComponentDictionary>();
    public Skeleton? Skeleton => SpriteAssistant?.GetFirstSkeletonAnimation();

    public void LayerChange(int layer)
    {
        if (Object.Layer != layer) Object.SetLayer(layer);
    }
}
