using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>A button that shows the chosen option and opens the list of all.</summary>
public sealed class DropDown : Button
{
    const float LongestList = 6.5f, Everywhere = 9000;
    const int ListOrder = 30000;

    readonly List<string> options = [];
    readonly Image arrow;
    Rect? list;
    int selected = -1;

    float RowHeight => Height * 0.86f;

    public DropDown(float width, params IEnumerable<string> options) : this(width, 72, options) { }

    public DropDown(float width, float height, params IEnumerable<string> options) : base(Look.Blue, width, height)
    {
        Children.Add(arrow = new("Icon_Arrow", height * 0.47f, height * 0.47f) { Anchors = Anchors.Right, X = -height * 0.44f, Y = 3, Rotation = -90 });
        SetOptions(options);
    }

    /// <summary>
    /// The width of the open list. Set it for a small button that shows only the arrow; null makes the
    /// list as wide as the button.
    /// </summary>
    public float? ListWidth
    {
        get;
        init
        {
            field = value;
            arrow.AnchoredPosition = new(-Width / 2, 3);
        }
    }

    /// <summary>Called with the index of the chosen option, after each real change by the player or by code.</summary>
    public Action<int>? Changed { get; set; }

    public int Selected
    {
        get => selected;
        set
        {
            value = Math.Clamp(value, Math.Min(0, options.Count - 1), options.Count - 1);
            if (selected == value) return;
            selected = value;
            ShowChosen();
            Changed.Raise(this, value);
        }
    }

    /// <param name="names">All options.</param>
    /// <param name="chosen">The index of the chosen option; null keeps the present index. <see cref="Changed"/> isn't called.</param>
    public void SetOptions(IEnumerable<string> names, int? chosen = null)
    {
        options.Clear();
        options.AddRange(names);
        selected = options.Count == 0 ? -1 : Math.Clamp(chosen ?? selected, 0, options.Count - 1);
        ShowChosen();
    }

    void ShowChosen() => Label.Text = selected < 0 || ListWidth != null ? "" : options[selected];

    public void Close()
    {
        if (list == null) return;
        list.Destroy();
        list = null;
        DoubleClick.Expect();
    }

    protected override void OnClick()
    {
        if (list != null) Close();
        else Open();
    }

    protected override void OnRunningChanged()
    {
        base.OnRunningChanged();
        if (!IsRunning) Close();
    }

    void Open()
    {
        float width = ListWidth ?? Width, height = Math.Min(options.Count, LongestList) * RowHeight;
        // Where there is no room below, the list opens upwards.
        float side = ToScreen(new(0, -Height / 2 - height - 44)).Y < 0 ? 1 : -1;
        var rows = new ScrollView(width - 24, height) { Content = { Components = { new VerticalLayout { FitsHeight = true } } } };
        for (int i = 0; i < options.Count; i++) rows.Content.Children.Add(Row(i, width - 24));
        Children.Add(list = new Rect
        {
            Name = "List",
            Components = { new Canvas { SortingOrder = ListOrder } },
            Children =
            {
                new Button(null, Everywhere, Everywhere) { Name = "Elsewhere", Clicked = Close },
                new Panel(Look.Cream, width, height + 28) { X = (Width - width) / 2, Y = side * ((Height + height) / 2 + 20), Children = { rows } },
            },
        });
        list.SetLayer(Layer);
        DoubleClick.Expect();
    }

    Button Row(int index, float width) => new(null, width, RowHeight)
    {
        Clicked = () =>
        {
            Close();
            Selected = index;
        },
        Children = { new Label(index == selected ? Look.Headline with { Size = 28 } : Look.Body, options[index]) { Anchors = Anchors.Fill } },
    };
}
