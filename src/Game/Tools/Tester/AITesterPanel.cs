/*
 * Builds the form that sets up a new AITesterManager, with the log view below it. The controls
 * write straight into the tester's fields through callbacks, so there is no separate step to apply
 * them. In the other direction, the tester works the level editor through the lambdas it gets
 * here, which click the editor's buttons and read its level number.
 */
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The panel of the scripted players: which one plays the level, how often, and what came of it.</summary>
static class AITesterPanel
{
    /// <summary>
    /// The field gets what the name leaves of a half, less 12: 345 - 118 - 12 = 215.
    /// </summary>
    const float Half = 345, NameWidth = 118, FieldWidth = Half - NameWidth - 12, LogHeight = 420;

    public static Rect Build(MaptoolManager manager)
    {
        // These lambdas look up the editor's controls only when called, so the controls needn't
        // exist while the panel is built.
        var tester = manager.aiTester = new()
        {
            btnBack = () => manager.buttonEscape.Click(), btnStart = () => manager.buttonPlay.Click(),
            btnNextMap = () => manager.levelControl.buttonNext!.Click(),
            inputMapNum = () => manager.levelControl.input.Text, hasLevel = id => manager.allMaps.ContainsKey(id),
        };
        // Both limits are made before the grid because the "Plays" callback below must reach them
        // to show or hide them.
        var maxLevel = Number("Last level", tester.maxLevel, value => tester.maxLevel = value);
        var maxPlayCount = Number("Games", tester.maxPlayCount, value => tester.maxPlayCount = value);
        (maxLevel.Active, maxPlayCount.Active) = (false, false);
        var fields = new Rect(MaptoolPlaces.AlwaysWidth, 0)
        {
            Components = { new GridLayout(Half, MaptoolLook.RowHeight) { Spacing = 10, FitsHeight = true } },
            Children =
            {
                MaptoolLook.Row("Scripted player", 230, manager.aiOnOffToggle = Toggle.CheckBox(MaptoolLook.RowHeight)),
                Choice<AITesterManager.AIType>("Player", value => tester.typeAI = value),
                Choice<AITesterManager.PlayType>("Plays", value =>
                {
                    tester.typePlay = value;
                    // AllMapOnce shows only the last level and OneMapLoop only the number of
                    // games; another value hides both.
                    maxLevel.Active = value == AITesterManager.PlayType.AllMapOnce;
                    maxPlayCount.Active = value == AITesterManager.PlayType.OneMapLoop;
                }),
                Choice<AITesterManager.GameMode>("Moves", value => tester.gameMode = value),
                Number("Speed", tester.timeScale, value => tester.timeScale = Math.Max(1, value)),
                maxLevel, maxPlayCount,
            },
        };
        return manager.testerPanel = new(MaptoolPlaces.AlwaysWidth, 0)
        {
            Components = { new VerticalLayout { Spacing = 12, FitsHeight = true } },
            Children = { fields, Results() },
        };
    }

    static Rect Results()
    {
        var text = new Label(MaptoolLook.Note with { Wrap = true }) { Width = MaptoolPlaces.AlwaysWidth - 40, FitsText = true };
        var view = new ScrollView(MaptoolPlaces.AlwaysWidth - 20, LogHeight)
        {
            Content = { Components = { new VerticalLayout { FitsHeight = true } }, Children = { text } },
        };
        // The label and view are set before the monitor is added, since its OnWake writes the
        // first text only if txtLog isn't null.
        view.Components.Add(new AITesterMonitor { txtLog = text, content = view });
        return new(MaptoolPlaces.AlwaysWidth, LogHeight) { Components = { new HorizontalLayout() }, Children = { view, new ScrollBar(view, LogHeight, 18) } };
    }

    /// <summary>
    /// GetNames and GetValues list an enum in the same order, so the chosen index fits both.
    /// </summary>
    static Rect Choice<T>(string name, Action<T> choose) where T : struct, Enum =>
        MaptoolLook.Row(name, NameWidth,
            new DropDown(FieldWidth, MaptoolLook.RowHeight, Enum.GetNames<T>()) { Changed = index => choose(Enum.GetValues<T>()[index]) });

    static Rect Number(string name, int value, Action<int> store)
    {
        var control = new InputControl(FieldWidth) { minValue = 0, maxValue = 99999 };
        // The start value is filled in before the callback is attached, so this can't call store.
        control.SetText(value);
        control.onValueChanged = store;
        return MaptoolLook.Row(name, NameWidth, control);
    }
}
