using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Animation;

/// <summary>A property of one part that an animator changes, with the value it had before and the one written last.</summary>
sealed class DrivenValue(SceneObject? part, string path, Channel channel)
{
    float found, written;
    Sprite? foundSprite, writtenSprite;
    int layers;

    public bool Is(string otherPath, Channel otherChannel) => channel == otherChannel && path == otherPath;

    /// <summary>Called when a layer begins to change the value, or goes on to change it in a new state.</summary>
    public void Take(int layer)
    {
        if (part == null) return;
        if (layers == 0)
        {
            found = written = Channels.Read(part, channel);
            foundSprite = writtenSprite = (part as SpriteRenderer)?.Sprite;
        }
        layers |= 1 << layer;
    }

    public void Write(float value)
    {
        if (part != null) Channels.Write(part, channel, written = value);
    }

    public void Show(string spriteName)
    {
        if (part is not SpriteRenderer renderer) return;
        renderer.Show(spriteName);
        writtenSprite = renderer.Sprite;
    }

    /// <summary>Puts the value back to how it was found.</summary>
    public void Return()
    {
        if (channel != Channel.Sprite) Write(found);
        else if (part is SpriteRenderer renderer) renderer.Sprite = writtenSprite = foundSprite;
    }

    /// <summary>
    /// Called when a layer no longer changes the value. Once no layer does, the value is restored, unless other code has
    /// changed it since.
    /// </summary>
    public void Release(int layer)
    {
        if (part == null || layers == 0) return;
        layers &= ~(1 << layer);
        if (layers != 0) return;
        bool isAsLeft = channel == Channel.Sprite ? (part as SpriteRenderer)?.Sprite == writtenSprite : Channels.Read(part, channel) == written;
        if (isAsLeft) Return();
    }
}
