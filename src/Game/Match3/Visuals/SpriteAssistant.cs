using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Module_3Match;

/// <summary>
/// Changes what a block looks like: its sprites by name, their order and colours, and whether the board's mask cuts them.
/// </summary>
public sealed class SpriteAssistant : Component
{
    const int Raise = 50;

    /// <summary>The renderers of the sprites. The blocks' classes use them by index.</summary>
    public SpriteRenderer[] sr = [];
    public Skeleton[] sk = [];

    /// <summary>The sprites that the visual can show, by name.</summary>
    public Dictionary<string, Sprite?> sprites = [];

    /// <summary>Whether a new visual is cut off where the board's cells end.</summary>
    public bool maskEnableWhenCreated;

    Visual[]? renderers;
    int[]? initSortingOrder;
    Routine? sortingRoutine;

    /// <summary>All renderers: the sprites, then the skeletons.</summary>
    Visual[] Renderers => renderers ??= [.. sr, .. sk];

    public void SetActive(int index, bool isActive) => sr[index].Visible = isActive;

    public Sprite? GetSprite(string spriteKey) => sprites.GetValueOrDefault(spriteKey);

    /// <summary>Shows another sprite on a renderer. A name that the visual lacks changes nothing.</summary>
    public void SetSprite(string key, int index)
    {
        if (sprites.TryGetValue(key, out var sprite) && index < sr.Length) sr[index].Sprite = sprite;
    }

    public SpriteRenderer? GetFirstSpriteRenderer() => GetSpriteRenderer(0);
    public SpriteRenderer? GetSpriteRenderer(int index) => (uint)index < (uint)sr.Length ? sr[index] : null;

    public Skeleton[] GetSkeletonAnimations() => sk;
    public Skeleton? GetFirstSkeletonAnimation() => GetSkeletonAnimation(0);
    public Skeleton? GetSkeletonAnimation(int index) => (uint)index < (uint)sk.Length ? sk[index] : null;

    /// <summary>Plays an animation of the first skeleton, in a loop.</summary>
    public void SetSkeletonAnimation(string name) => GetFirstSkeletonAnimation()?.Play(0, name, loop: true);

    public void SetMaskEnable(bool isActive)
    {
        foreach (var renderer in Renderers) renderer.Mask = isActive ? MaskUse.Inside : MaskUse.None;
    }

    public void SetSortingOrder(int order) => Reorder(_ => order);
    public void AddSortingOrder(int order) => Reorder(old => old + order);

    public void SetSortingOrder(int order, int index)
    {
        if (GetSpriteRenderer(index) is { } renderer) renderer.SortingOrder = order;
    }

    void Reorder(Func<int, int> change)
    {
        initSortingOrder = Array.ConvertAll(Renderers, renderer => renderer.SortingOrder);
        foreach (var renderer in Renderers) renderer.SortingOrder = change(renderer.SortingOrder);
    }

    public void InitSortingOrder()
    {
        for (int i = 0; i < initSortingOrder?.Length; i++) Renderers[i].SortingOrder = initSortingOrder[i];
    }

    public void SetAlpla(int index, float value) => sr[index].Alpha = value;

    /// <summary>Draws the block in front of its neighbours for a second. Each call restarts that time.</summary>
    public void SetTemporarySortingOrder()
    {
        sortingRoutine?.Stop();
        sortingRoutine = Run(RaiseForASecond());
    }

    IEnumerator<Wait> RaiseForASecond()
    {
        AddSortingOrder(Raise);
        try { yield return Wait.Seconds(1); }
        finally { InitSortingOrder(); }
    }

    // Nothing in the game calls these yet.
    public int GetSpriteRendererLength => sr.Length;

    public void SetActive(bool isActive)
    {
        foreach (var renderer in Renderers) renderer.Visible = isActive;
    }

    /// <summary>Restarts the first skeleton's current animation, in a loop or once.</summary>
    public void SetSkeletonLoop(bool isOn)
    {
        if (GetFirstSkeletonAnimation() is { } first && first.Playing(0) is { } now) first.Play(0, now.Animation.Name, isOn);
    }

    public float GetAlpla(int index) => sr[index].Alpha;
    public void SetColor(int index, Color color) => sr[index].Color = color;
    public Color GetColor(int index) => sr[index].Color;
}
