/*
 * Lets the player choose one of four boosters and use it on the board, with three uses of each
 * kind. A tap on a button goes to Choose, which marks the button and then either waits for a cell,
 * handed in through Take, or runs UseOnceFree for a booster that needs no cell. Both ways end in
 * Use, which lowers the count once the board has made the booster. The shared state is chosen:
 * null means that no booster waits, and Cancel leads back to that. Build has to run first, because
 * it fills the tables left and buttons.
 */
using System.Globalization;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>The four boosters below the board. Most wait for a tap on the cell where they shall work.</summary>
sealed class BoosterBar(LevelDriver driver) : Component
{
    const int Given = 3;

    static readonly Booster.Type[] kinds = [Booster.Type.Hammer, Booster.Type.Darts, Booster.Type.Roller, Booster.Type.Shuffler];

    readonly Label advice = new(Look.BlueRibbon.Text with { Size = 26 }) { Y = 3 };
    readonly Panel prompt = new(Look.BlueRibbon, 440, 50) { Y = 96, Active = false, CatchesTouches = false };
    readonly Dictionary<Booster.Type, int> left = [];
    readonly Dictionary<Booster.Type, (Button Button, Label Count)> buttons = [];
    Booster.Type? chosen;

    public static SceneObject Build(LevelDriver driver)
    {
        var bar = new BoosterBar(driver);
        driver.boosters = bar;
        var row = new Rect(680, 130) { Name = "Boosters", Anchors = Anchors.Bottom, Y = 100, Components = { bar } };
        // The buttons stand 122 apart, at -247, -125, -3 and 119, which leaves room for the gear
        // at 270.
        for (int i = 0; i < kinds.Length; i++) row.Children.Add(bar.MakeButton(kinds[i], -247 + i * 122));
        row.Children.Add(new Button(Look.Orange, 96, 106) { Icon = "Icon_Gear", X = 270, Clicked = driver.OpenOptions });
        bar.prompt.Children.Add(bar.advice);
        row.Children.Add(bar.prompt);
        return row;
    }

    /// <summary>
    /// With one use left this gives 3 - 1 = 2. A type without a button has no entry in left and
    /// makes the lookup throw.
    /// </summary>
    public int Uses(Booster.Type type) => Given - left[type];

    Button MakeButton(Booster.Type type, float x)
    {
        var count = new Label(Look.GreenBadge.Text);
        var button = new Button(Look.Blue, 106, 112)
        {
            Icon = MNRes.GetRewardSprite(EnumConverter.ToItemType(type)), X = x,
            Children = { new Panel(Look.GreenBadge, 44, 44) { X = 38, Y = -44, CatchesTouches = false, Children = { count } } },
        };
        button.Clicked = () => Choose(type);
        buttons[type] = (button, count);
        left[type] = Given;
        // Show reads both tables, so the entries above must exist before this call.
        Show(type);
        return button;
    }

    void Show(Booster.Type type)
    {
        buttons[type].Count.Text = left[type].ToString(CultureInfo.InvariantCulture);
        buttons[type].Button.Interactable = left[type] > 0;
    }

    void Choose(Booster.Type type)
    {
        // Compared before Cancel, which sets chosen to null. A second tap on the chosen button
        // therefore just puts the booster back.
        bool again = chosen == type;
        Cancel();
        if (again || !driver.CanChooseBooster) return;
        chosen = type;
        driver.report?.SendBoosterChosen(type);
        var button = buttons[type].Button;
        button.Skin = Look.Gold;
        button.ScaleTo(1.12f, 0.35f).With(Ease.InOutSine).Loop(-1, true);
        if (BoardManager.Instance.objects.boosters[type].Prototype.Get<Booster>()!.IsActivateByButton) Run(UseOnceFree(type));
        else Advise(type);
    }

    /// <summary>Says where to tap.</summary>
    void Advise(Booster.Type type)
    {
        advice.Term = "Booster_" + type;
        prompt.Active = true;
        prompt.PopIn(0.7f, 0.2f);
    }

    IEnumerator<Wait> UseOnceFree(Booster.Type type)
    {
        // Also ends when another booster is chosen or this one is put back, so the test below must
        // check the choice again before spending it.
        yield return Wait.Until(() => chosen != type || driver.CanUseBooster);
        if (chosen == type) Use(type, BoardManager.Instance.GetFirstSlot()!);
    }

    void Cancel()
    {
        if (chosen is not { } type) return;
        chosen = null;
        prompt.Active = false;
        var button = buttons[type].Button;
        // The pulse started in Choose has to stop first, or it would go on changing the scale that
        // is reset here.
        Tweens.KillAll(button);
        button.Scale = new(1);
        button.Skin = Look.Blue;
    }

    /// <summary>A tap on the board: true when it was for a booster, which waits on while another is at work.</summary>
    public bool Take(SlotObject slot)
    {
        if (chosen is not { } type) return false;
        if (driver.CanUseBooster) Use(type, slot);
        return true;
    }

    void Use(Booster.Type type, SlotObject slot)
    {
        Cancel();
        // If the board makes no booster, the choice is already gone but the count stays as it was.
        if (BoardManager.Instance.CreateBooster(slot.index, type) == null) return;
        left[type]--;
        driver.report?.SendBoosterUsed(type);
        Show(type);
    }
}
