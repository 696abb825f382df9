using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using ObjectGenerator = Velmorra.Framework.ObjectGenerator;

namespace Velmorra.UI;

/// <summary>A bubble that says what a box, a rank or a step will pay, until the next touch anywhere.</summary>
public sealed class RewardBubble : Panel
{
    /// <summary>Where along the bubble its arrow is.</summary>
    public enum Type { Left, Center, Right }

    public static new readonly Template Template = new(nameof(RewardBubble), static () => new RewardBubble());

    /// <summary>The distance that the bubble keeps from the edge of the screen, and from what it describes.</summary>
    public const float Apart = 8;

    const int MostInRow = 3;
    const float Padding = 22, DescHeight = 40;

    readonly Label txtDesc = new(Look.Headline with { Size = 24 }) { Anchors = Anchors.Top, Y = -Padding - DescHeight / 2, Height = DescHeight };
    readonly GridLayout gridLayoutGroup = new(SpeechBubbleItem.Breadth, SpeechBubbleItem.Tallness);
    readonly Rect itmParent = new() { Anchors = Anchors.Bottom };
    int shownIn;
    readonly Image rectArrow = new("Bubble_Arrow", 40, 26) { Anchors = Anchors.Bottom, Y = -8 };

    /// <param name="isBelow">Whether the bubble hangs below what it describes, with its arrow pointing up.</param>
    public RewardBubble(bool isBelow = false) : base(Look.Cream, 0, 0)
    {
        Active = false;
        if (isBelow) (rectArrow.Anchors, rectArrow.Y, rectArrow.Rotation) = (Anchors.Top, 8, 180);
        CatchesTouches = false;
        Components.Add(new HideOnTouch(this));
        itmParent.Components.Add(gridLayoutGroup);
        Children.Add(rectArrow);
        Children.Add(txtDesc);
        Children.Add(itmParent);
    }

    public bool isOpen => Active;

    /// <param name="rewards">The rewards to show, in rows that are as equal as possible.</param>
    /// <param name="desc">The term of a line above the rewards; empty for none.</param>
    /// <param name="count">The number that takes the place of {Count} in that line.</param>
    public void Init(IReadOnlyList<SpecReward>? rewards, string desc, int count = 0)
    {
        Clear();
        txtDesc.Active = desc != "";
        txtDesc.With("Count", count.ToString(Texts.Culture)).Term = desc;
        int items = rewards?.Count ?? 0, rows = (items + MostInRow - 1) / MostInRow, columns = rows == 0 ? 0 : (items + rows - 1) / rows;
        gridLayoutGroup.Columns = columns;
        itmParent.Active = items > 0;
        for (int i = 0; i < items; i++)
        {
            var entry = (SpeechBubbleItem)ObjectGenerator.Instance.GenerateObject(SpeechBubbleItem.Template, itmParent)!;
            entry.Initialize((ItemType)rewards![i].item_id, rewards[i].reward_count, isPlusOn: i % columns != columns - 1 && i != items - 1);
        }
        float top = txtDesc.Active ? DescHeight : 0;
        itmParent.Size = new(columns * SpeechBubbleItem.Breadth, rows * SpeechBubbleItem.Tallness);
        itmParent.AnchoredPosition = new(0, Padding + itmParent.Height / 2);
        Size = new(Math.Max(itmParent.Width, txtDesc.Active ? txtDesc.TextSize.X : 0) + 2 * Padding, itmParent.Height + top + 2 * Padding);
        txtDesc.Width = Size.X - Padding;
        shownIn = Time.Frame;
        Active = true;
    }

    public void SetAnchor(Type type)
    {
        float along = type switch { Type.Left => 0.15f, Type.Right => 0.85f, _ => 0.5f };
        PointAt((along - 0.5f) * Width);
    }

    /// <summary>Moves the arrow so far to the right of the bubble's middle.</summary>
    public void PointAt(float x) => rectArrow.AnchoredPosition = new(x, rectArrow.AnchoredPosition.Y);

    /// <summary>
    /// Opens the bubble beside the thing that it describes. At the edge of the screen, the bubble moves into view, and its arrow still
    /// points at the thing.
    /// </summary>
    /// <param name="place">Where the bubble would be if the screen had no edges.</param>
    /// <param name="x">How far right of the middle the described thing is.</param>
    /// <param name="room">The width in which the bubble can be seen.</param>
    public void PopUp(Vector2 place, float x, float room)
    {
        float side = Math.Max(0, (room - Width) / 2 - Apart), shift = Math.Clamp(x, -side, side) - x;
        AnchoredPosition = place + new Vector2(shift, 0);
        PointAt(-shift);
        this.PopIn(0.6f, 0.2f).Unscaled();
    }

    public void Clear()
    {
        for (int i = itmParent.Children.Count - 1; i >= 0; i--) ObjectGenerator.Instance.UnActiveObject(itmParent.Children[i]);
    }

    protected override void OnRunningChanged()
    {
        if (!IsRunning && !Active) Clear();
    }

    sealed class HideOnTouch(RewardBubble bubble) : Component, IUpdate
    {
        public void Update()
        {
            if (Time.Frame > bubble.shownIn && Pointer.WentDown()) bubble.Active = false;
        }
    }
}

/// <summary>One reward in a bubble, followed by a plus if there is another reward.</summary>
public sealed class SpeechBubbleItem : Rect
{
    public const float Breadth = 108, Tallness = 92;

    public static new readonly Template Template = new(nameof(SpeechBubbleItem), static () => new SpeechBubbleItem());

    const float Side = 84;

    readonly Image picture = new() { KeepsAspect = true };
    readonly Label txtCount = new(Look.Count);
    readonly Label objPlus = new(Look.Count with { Size = 26 }, "+") { X = Breadth / 2, Y = 8 };

    SpeechBubbleItem() : base(Breadth, Tallness)
    {
        Amount.Place(picture, txtCount, Side);
        Children.Add(picture);
        Children.Add(txtCount);
        Children.Add(objPlus);
    }

    /// <summary>Shows a reward and its amount. Unlimited times are always given in minutes.</summary>
    public void Initialize(ItemType type, int count, bool isPlusOn)
    {
        picture.Show(MNRes.GetRewardSprite(type));
        bool isInfinite = PlayerDataManager.IsUnlimited(type);
        txtCount.Text = isInfinite ? RewardItem.MinutesText(count) : RewardItem.AmountText(type, count);
        objPlus.Active = isPlusOn;
    }
}
