using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Shop;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Events;

/// <summary>One day of the calendar: its gift, and a stamp once the gift is taken.</summary>
sealed class DailyEventSlot : Button
{
    const float Title = 40;

    /// <summary>
    /// The animations for a later day, today, a day that is being stamped, and a stamped day. The last day is wider and has a larger stamp.
    /// </summary>
    static readonly string[][] AnimationNames = [["Idle", "Today", "Stamping", "Stamp"], ["Idle", "Today", "Stamping_6", "Stamp_6"]];

    static readonly Clip[] clips =
    [
        new("Idle"),
        new("Today", 1.2f, loop: true)
        {
            Activate("Card/Glow", (0, true)), Scale("Card/Gift", (0, 1), (0.6f, 1.08f, Ease.InOutSine), (1.2f, 1, Ease.InOutSine)),
        },
        new(Next, 0.7f, loop: true) { Scale("Card/Gift", (0, 1), (0.15f, 1.16f, Ease.OutQuad), (0.35f, 1, Ease.OutBounce), (0.7f, 1)) },
        Stamping("Stamping", 1), Stamped("Stamp", 1),
        Stamping("Stamping_6", 1.08f), Stamped("Stamp_6", 1.08f),
    ];

    /// <summary>The animation of tomorrow's gift, which hops while today's stamp dries.</summary>
    const string Next = "Next";

    readonly Label title;
    readonly ShopRewardItem[] rewardItems;
    readonly Animator animator = new(clips);
    readonly int animationIndex;

    /// <param name="most">How many things its gift may hold.</param>
    public DailyEventSlot(float width, float height, int most) : base(null, width, height)
    {
        animationIndex = most > 1 ? 1 : 0;
        float side = height - Title - 22;
        rewardItems = [.. Enumerable.Range(0, most).Select(i => new ShopRewardItem(side) { X = (i - (most - 1) / 2f) * (side + 6) })];
        animator.Event += _ => Dried?.Invoke();
        Components.Add(animator);
        Children.Add(new Rect(width, height)
        {
            Name = "Card",
            Children =
            {
                new Panel(Look.Cream, width, height) { CatchesTouches = false },
                new Panel(Look.Gold, width, height) { Name = "Glow", CatchesTouches = false, Active = false },
                (title = new Label(Look.Count with { Size = 26 }) { Y = (height - Title) / 2 - 5 }),
                new Rect { Name = "Gift", Y = -Title / 2 + 4, Components = { new Group() }, Children = { rewardItems } },
                new Image("Daily_Stamp", 122, 122) { Name = "Print", Y = -Title / 2 + 6, Rotation = 14, Active = false },
            },
        });
    }

    /// <summary>Called when the stamp has dried.</summary>
    public Action? Dried { get; set; }

    /// <param name="index">The number of the day, from 1.</param>
    public void SetData(int index, int currentDayCount, List<SpecReward>? rewards)
    {
        title.With("0", index.ToString(CultureInfo.InvariantCulture)).Term = "Popup_Calendar_Day{0}";
        Play(index == currentDayCount ? 1 : index < currentDayCount ? 3 : 0);
        for (int i = 0; i < rewardItems.Length; i++)
        {
            rewardItems[i].Active = i < rewards?.Count;
            if (rewardItems[i].Active) rewardItems[i].SetRewardData(rewards![i]);
            rewardItems[i].ShowsAmount = index >= currentDayCount;
        }
        Interactable = index == currentDayCount;
    }

    public void Stamp()
    {
        Interactable = false;
        foreach (var item in rewardItems) item.ShowsAmount = false;
        Play(2);
    }

    public void Beckon() => animator.Play(Next);

    void Play(int state) => animator.Play(AnimationNames[animationIndex][state]);

    /// <summary>The animation of a day that is being stamped. The paw comes down at once, together with the sound.</summary>
    static Clip Stamping(string name, float size) => new(name)
    {
        Activate("Card/Glow", (0, true)), Activate("Card/Print", (0, false), (0.07f, true)),
        Scale("Card", (0.07f, 1), (0.12f, 0.9f), (0.24f, 1.04f, Ease.OutQuad), (0.34f, 1)),
        FadeGroup("Card/Gift", (0.07f, 1), (0.2f, 0.25f)),
        Scale("Card/Print", (0.07f, 1.2f * size), (0.2f, size, Ease.OutQuad)),
        Event(1.7f),
    };

    static Clip Stamped(string name, float size) => new(name)
    {
        Activate("Card/Print", (0, true)), Scale("Card/Print", (0, size)), FadeGroup("Card/Gift", (0, 0.25f)),
    };
}
