/*
 * About every 1.2 seconds Update calls ChangeSprite, which fetches the generator's list once and
 * then puts the next key's sprite on the renderer chosen in Initialize.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Shows the pieces that a cell's generator may drop, one after another.</summary>
public sealed class SlotSpecialAreaIcons : Component, IUpdate
{
    const float ShownFor = 1.2f;

    SlotObject? slot;
    List<BlockKey>? blockKeys;
    int spriteAssistantIndex, index;
    bool isInitialized;
    /// <summary>
    /// Starts full, so the first Update changes the sprite at once.
    /// </summary>
    float sinceChange = ShownFor;

    public void Initialize(SlotObject slot, int spriteAssistantIndex)
    {
        this.slot = slot;
        this.spriteAssistantIndex = spriteAssistantIndex;
        index = 0;
        isInitialized = false;
    }

    public void Update()
    {
        sinceChange += Time.Delta;
        if (sinceChange < ShownFor) return;
        sinceChange = 0;
        ChangeSprite();
    }

    public void ChangeSprite()
    {
        if (blockKeys == null)
        {
            // If no list was found, later calls stop here until Initialize runs again.
            if (isInitialized) return;
            blockKeys = slot?.generator?.specificDropInfo;
            isInitialized = true;
            if (blockKeys == null) return;
        }
        // Steps before showing, so three keys first appear in the order 1, 2, 0.
        index = (index + 1) % blockKeys.Count;
        slot?.resourceObject?.SpriteAssistant?.SetSprite(blockKeys[index].ToString(), spriteAssistantIndex);
    }
}
