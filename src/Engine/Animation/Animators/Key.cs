namespace Velmorra.Engine.Animation;

/// <summary>A value at a time of a clip, in seconds. The ease shapes the way there from the key before.</summary>
public readonly record struct Key(float Time, float Value, Ease Ease = Ease.InOutSine)
{
    public static implicit operator Key((float Time, float Value) key) => new(key.Time, key.Value);
    public static implicit operator Key((float Time, float Value, Ease Ease) key) => new(key.Time, key.Value, key.Ease);
}

/// <summary>Switches something on or off at a time of a clip, in seconds.</summary>
public readonly record struct SwitchKey(float Time, bool IsOn)
{
    public static implicit operator SwitchKey((float Time, bool IsOn) key) => new(key.Time, key.IsOn);
}

/// <summary>The sprite to show from a time of a clip on, in seconds.</summary>
public readonly record struct SpriteKey(float Time, string Sprite)
{
    public static implicit operator SpriteKey((float Time, string Sprite) key) => new(key.Time, key.Sprite);
}
