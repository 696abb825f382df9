using System.Numerics;
using Velmorra.Engine;

namespace Velmorra.Framework;

public enum ScreenOrientation { None = 0, Portrait = 1, Landscape = 3 }

/// <summary>Measures the notch and the safe area of the screen, and tells listeners when the screen turns.</summary>
public sealed class UIManager : SceneSingleton<UIManager>, IFixedUpdate
{
    const float TallestRatio = 2.25f;

    public Vector2 referenceResolution = new(Screen.ReferenceWidth, Screen.ReferenceHeight);
    public ScreenOrientation CurrentOrientationLandscapeOrPortrait;

    public event Action<ScreenOrientation>? eventOrientation;
    public event Action<Vector2>? eventChangeResolution;

    float UnitsPerPixel => referenceResolution.Y / Screen.Height;

    /// <summary>The height of the band at the top that a notch may cover, in reference units.</summary>
    public float GetNotchHeight() => (Screen.Height - (Screen.SafeArea.Height + Screen.SafeArea.Y)) * UnitsPerPixel;

    /// <summary>Whether the screen is so tall that nothing has to make room for a notch.</summary>
    public bool IsTerribleResolution() => Screen.Height / Screen.Width > TallestRatio;

    public void FixedUpdate()
    {
        if (eventOrientation == null) return;
        var now = Screen.Width > Screen.Height ? ScreenOrientation.Landscape : ScreenOrientation.Portrait;
        if (CurrentOrientationLandscapeOrPortrait == now) return;
        CurrentOrientationLandscapeOrPortrait = now;
        eventOrientation(now);
    }

    // Nothing in the game calls these yet.

    /// <summary>The height of the band at the bottom that lies outside the safe area, in reference units.</summary>
    public float GetSafeAreaStartY() => Screen.SafeArea.Y * UnitsPerPixel;

    public void SetResolution(Vector2 resolution)
    {
        referenceResolution = resolution;
        eventChangeResolution?.Invoke(resolution);
    }
}
