using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.UI;
using ObjectGenerator = Velmorra.Framework.ObjectGenerator;

namespace Velmorra.Story;

/// <summary>An animated character in a scene of the story.</summary>
sealed class DialogRigCharacter : Rect
{
    const int Feelings = 0, Speech = 1, Arms = 2;
    const float EnterSeconds = 0.3f, WalkSeconds = 0.2f, Listening = 0.8f;

    public static new readonly Template Template = new(nameof(DialogRigCharacter), static () => new DialogRigCharacter());

    static readonly Color shaded = Color.Hex(0xece8f2);

    readonly Skeleton skeleton = new() { InCanvas = true, ChangeSeconds = 0.2f };
    Tween? slide;

    DialogRigCharacter()
    {
        Anchors = Anchors.Bottom;
        SeenBeyond = 300;
        Children.Add(skeleton);
    }

    public CharacterType Who { get; private set; }
    public DialogCharPos Side { get; private set; }

    /// <summary>Where the character stands, or is on the way to, as a distance from the middle.</summary>
    public float Place { get; private set; }

    /// <summary>Lets the character come in from the edge of the stage, a moment after others have begun to leave.</summary>
    public void Enter(CharacterType who, DialogCharPos side, Vector2 place, float edge)
    {
        EndMotions();
        (Who, Side, Place) = (who, side, place.X);
        skeleton.Data = MNRes.GetSpinCharacterData(who);
        skeleton.FlipX = side == DialogCharPos.Right;
        skeleton.Color = shaded;
        Scale = new(Listening);
        AnchoredPosition = place with { X = edge };
        Slide(place.X, EnterSeconds).After(EnterSeconds);
    }

    /// <summary>Lights the character like the room behind it. Null in front of a picture, which has no light of its own.</summary>
    public void StandIn(Skeleton? room) => skeleton.StandsIn = room;

    public void MoveOver(float place) => Slide(Place = place, WalkSeconds);

    public void Leave(float edge) => Slide(edge, EnterSeconds).OnDone(Vanish);

    public void Vanish()
    {
        EndMotions();
        ObjectGenerator.Instance.UnActiveObject(this);
    }

    /// <summary>
    /// Shows a mood: first a gesture, then a pose that goes on. A character without animations for the mood keeps its pose, or stands idle
    /// if it has just come in.
    /// </summary>
    public void SetCharAllAnimation(AnimationType mood)
    {
        string name = MNRes.NameOf(mood), start = name + "_start", idle = name + "_idle";
        if (skeleton.Playing(Feelings)?.Animation.Name is { } now && (now == start || now == idle)) return;
        if (skeleton.Play(Feelings, start) != null) skeleton.Queue(Feelings, idle, loop: true);
        else if (skeleton.Playing(Feelings) == null) skeleton.Play(Feelings, "Idle", loop: true);
    }

    /// <summary>The scale of the characters when this many are on the stage. Three or more are smaller, so that all can be seen.</summary>
    public static float SizeAmong(int people) => people switch { > 3 => 0.8f, 3 => 0.85f, _ => 1 };

    /// <summary>
    /// Shows the character as the speaker, in front and in full light, or as a listener.
    /// Among three or more, listeners keep their hands out of the others' faces.
    /// </summary>
    public void ShowCharacterRigSpeeker(bool isShow, int people)
    {
        skeleton.ColorTo(isShow ? Color.White : shaded, WalkSeconds);
        this.ScaleTo(SizeAmong(people) * (isShow ? 1 : Listening), WalkSeconds);
        if (isShow) SiblingIndex = Parent!.Children.Count - 1;
        if (isShow || people < 3) skeleton.Stop(Arms);
        else if (skeleton.Playing(Arms) == null) skeleton.Play(Arms, "Listen");
    }

    /// <summary>Starts or stops the mouth, which moves as long as the words are being typed.</summary>
    public void Talk(bool isTalking)
    {
        if (isTalking) skeleton.Play(Speech, "Talk", loop: true);
        else skeleton.Stop(Speech);
    }

    Tween Slide(float x, float seconds)
    {
        slide?.Kill();
        return slide = this.MoveAnchoredXTo(x, seconds);
    }

    void EndMotions()
    {
        Tweens.KillAll(this);
        Tweens.KillAll(skeleton);
    }
}
