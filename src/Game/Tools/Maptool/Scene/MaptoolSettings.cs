/*
 * Builds the settings panel of the level editor and hands its controls to the manager. Build
 * creates the level's fields, the buttons, a note on the keys and the switches, and stacks them in
 * one vertical layout. It stores the controls in the manager's fields as it goes, so the manager
 * can use these only after Build has run. The manager's board has to exist before that, because
 * Switches takes a handler from it.
 */
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The panel with the editor's buttons, fields for the level's number, moves and size, and the options of a test play.</summary>
static class MaptoolSettings
{
    /// <summary>
    /// A field gets what its name and 12 units of space leave of a half row: 345 - 118 - 12 = 215.
    /// </summary>
    const float Half = 345, NameWidth = 118, FieldWidth = Half - NameWidth - 12;

    public static Rect Build(MaptoolManager manager)
    {
        var fields = Grid(Half, MaptoolLook.RowHeight);
        fields.Components.Add(manager.levelFields = new());
        fields.Children.Add([
            Field("Level", manager.levelControl = Number(1, 9999)),
            Field("Type", manager.mapTypeControl = new(FieldWidth)),
            Field("Moves", manager.moveControl = Number(1, 99999)),
            Field("Difficulty", manager.difficultyTypeControl = new(FieldWidth)),
            Field("Width", manager.widthControl = Number(1, 20)),
            Field("Height", manager.heightControl = Number(1, 20)),
        ]);
        // Only these three fields get a starting text here; the moves, type, difficulty and seed
        // get none.
        manager.levelControl.SetText(1);
        manager.widthControl.SetText(9);
        manager.heightControl.SetText(9);

        // The cell size repeats the size that Button gives each button, so change both together.
        // Four buttons with three gaps of 10 take 698, close to the 700 of two half-row fields
        // with one gap.
        var buttons = Grid(167, 62);
        buttons.Children.Add([
            manager.buttonSave = Button(Look.Green, "Save"), manager.buttonPlay = Button(Look.Gold, "Play"),
            manager.buttonCopy = Button(Look.Blue, "Copy"), manager.buttonPaste = Button(Look.Blue, "Paste"),
            (manager.buttonClear = Button(Look.Red, "Clear all", manager.OnClearClicked)), Button(Look.Blue, "Tally", manager.CopyBoardBlockInfo),
        ]);
        return new(MaptoolPlaces.AlwaysWidth, 0)
        {
            Components = { new VerticalLayout { Spacing = 14, FitsHeight = true } },
            Children = { buttons, fields, Keys(), Switches(manager) },
        };
    }

    static Label Keys() => new(MaptoolLook.Note, "The keys W, A, S and D move the whole level by a cell.") { Width = MaptoolPlaces.AlwaysWidth, Height = 30 };

    static Rect Switches(MaptoolManager manager)
    {
        // The tick is set before the handler is attached, so building the panel doesn't call the
        // handler.
        var overlays = Ticked(true);
        overlays.Changed = manager.board.OnValueChangedToggleOverlayView;
        var switches = Grid(Half, MaptoolLook.RowHeight);
        switches.Children.Add([
            MaptoolLook.Row("Show overlays", 230, overlays),
            MaptoolLook.Row("Help in play", 230, manager.dynamicOnOffToggle = Ticked(false)),
            MaptoolLook.Row("Same game each time", 230, manager.seedToggle = Ticked(false)),
            Field("Seed", manager.seedControl = Number(int.MinValue, int.MaxValue)),
        ]);
        return switches;
    }

    static Rect Grid(float width, float height) =>
        new(MaptoolPlaces.AlwaysWidth, 0) { Components = { new GridLayout(width, height) { Spacing = 10, FitsHeight = true } } };

    static Rect Field(string name, Rect control) => MaptoolLook.Row(name, NameWidth, control);

    static InputControl Number(int least, int most) => new(FieldWidth) { minValue = least, maxValue = most };

    /// <summary>
    /// Without a handler, Clicked stays null. Save, Play, Copy and Paste are built that way and
    /// reach the manager through its fields.
    /// </summary>
    static Button Button(Skin skin, string text, Action? clicked = null) => new(skin, 167, 62, text) { Clicked = clicked };

    static Toggle Ticked(bool isOn)
    {
        var box = Toggle.CheckBox(MaptoolLook.RowHeight);
        box.IsSelected = isOn;
        return box;
    }
}
