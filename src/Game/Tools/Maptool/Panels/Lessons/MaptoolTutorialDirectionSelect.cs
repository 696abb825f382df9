/*
 * Builds one toggle per entry of moves, all in one group, and reports the move of a toggle that is
 * switched on through onValueChanged, while SetState selects a move from code.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Module_3Match.TutorialInfo;

namespace Module_3Match;

/// <summary>The buttons that choose which move a step of the lesson teaches.</summary>
public sealed class MaptoolTutorialDirectionSelect : Rect
{
    public sealed class DictionaryOfTutorialDirections : SerializableDictionary<MoveType, Toggle>;

    static readonly (MoveType Type, string Name)[] moves =
    [
        (MoveType.U, "Up"), (MoveType.D, "Down"), (MoveType.L, "Left"), (MoveType.R, "Right"),
        (MoveType.N, "Touch"), (MoveType.B, "No hand"), (MoveType.X, "Anywhere"),
    ];

    readonly DictionaryOfTutorialDirections toggles = [];

    public MaptoolTutorialDirectionSelect(float width) : base(width, 0)
    {
        const int columns = 4;
        const float gap = 8, height = 52;
        // The gaps come off first: a width of 676 gives (676 - 3 * 8) / 4 = 163 per button.
        float across = (width - (columns - 1) * gap) / columns;
        var group = new ToggleGroup();
        Components.Add(new GridLayout(across, height) { Spacing = gap, Columns = columns, FitsHeight = true });
        foreach (var (type, name) in moves)
            toggles[type] = new(Look.Orange, across, height, name)
            {
                OffSkin = Look.Blue, Group = group, Changed = isOn => { if (isOn) onValueChanged.Raise(this, type); },
            };
        Children.Add(toggles.Values);
    }

    public Action<MoveType>? onValueChanged { get; set; }

    /// <summary>
    /// Only types listed in moves have a toggle, so a new MoveType needs an entry there before it
    /// can be passed here.
    /// </summary>
    public void SetState(MoveType type) => toggles[type].IsSelected = true;
}
