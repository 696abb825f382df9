using System.Globalization;
using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>A button in a row of chapters. The button of the chosen chapter is broad. A locked button only shakes its padlock.</summary>
public sealed class BtnChapter : Button
{
    public enum State { Selected, Locked, Open }

    const float Narrow = 78, Broad = 190, GrowSeconds = 0.1f;

    readonly Action<BtnChapter> chosen;
    readonly LockPicture goLock = new(46);
    State state;

    /// <param name="chosen">Called when the player chooses another open chapter.</param>
    public BtnChapter(int idx, State state, Action<BtnChapter> chosen) : base(Look.Cream, Narrow, Narrow)
    {
        this.idx = idx;
        this.chosen = chosen;
        Children.Add(goLock);
        Clicked = OnClickChapter;
        SetState(state, animate: false);
    }

    /// <summary>The chapter's place in the row, counted from 0.</summary>
    public int idx { get; }

    /// <summary>Makes the button narrow again when another chapter is chosen.</summary>
    public void Deselect()
    {
        if (state == State.Selected) SetState(State.Open, animate: true);
    }

    void OnClickChapter()
    {
        if (state == State.Locked) goLock.Shake();
        if (state != State.Open) return;
        SetState(State.Selected, animate: true);
        chosen(this);
    }

    void SetState(State value, bool animate)
    {
        state = value;
        Skin = value switch { State.Selected => Look.Gold, State.Locked => Look.Grey, _ => Look.Cream };
        goLock.Active = value == State.Locked;
        Label.Active = value != State.Locked;
        string number = (idx + 1).ToString(CultureInfo.InvariantCulture);
        if (value == State.Selected) Label.With("album", number).Term = "Album_Button_All";
        else Label.Text = number;
        var size = new Vector2(value == State.Selected ? Broad : Narrow, Narrow);
        if (animate) this.SizeTo(size, GrowSeconds);
        else Size = size;
    }
}
