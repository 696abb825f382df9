using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Animation;

/// <summary>A property that an animator changes. Remembers its original value, and the value that the animator wrote last.</summary>
sealed class DrivenValue(SceneObject? part, string path, Channel channel)
{
    float found, written;
    Sprite? foundSprite, writtenSprite;
    int layers;

    public bool Is(string otherPath, Channel otherChannel) => channel == otherChannel && path == otherPath;

    /// <summary>Registers a layer that changes the value. Stores the original value if no other layer changes it yet.</summary>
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
    /// Unregisters a layer. After the last one, the original value is restored, unless other code has set a new one since.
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
