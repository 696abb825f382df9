using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Module_3Match;

/// <summary>On every block and cell visual: the way to its sprites, its animator and its named parts.</summary>
public sealed class ResourceObject : Component
{
    SpriteAssistant? spriteAssistant;
    Animator? animator;
    ComponentDictionary? entity;

    /// <summary>The level editor offers only finished kinds.</summary>
    public bool isCompleteResource = true;
    public Sprite? commonIcon;

    /// <summary>Played when a merge or a pre-booster makes such a block.</summary>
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
