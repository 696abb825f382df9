using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>
/// The phone in a scene. It shakes while it rings, and can be answered or declined.
/// Once answered it moves aside for the character who talks to the caller.
/// </summary>
sealed class DialogPhone : Rect
{
    const float AnswerSeconds = 0.3f, ShakeSeconds = 0.07f, Shake = 1.6f, Aside = -130, HandPlace = -320, HandDelay = 0.7f;

    readonly Image imgPhoneCharacter = new() { Size = new(190), KeepsAspect = true };
    readonly Rect trIconBg;
    readonly Label txtName = new(Look.Title with { Size = 44, Stroke = Look.Plum }) { Width = 400, Height = 60 };
    readonly Label pnCall = new(Look.Body with { Fill = Color.White, Size = 22 }) { Term = "Popup_Dialog_OnThePhone", Y = 174 };
    readonly Rect pnBtn;
    readonly Button btnClose;
    readonly Image objShowTab = new("Hand") { X = 160 };
    Tween? shaking;

    public DialogPhone(Action answered, Action declined) : base(520, 940)
    {
        Name = "Phone";
        Active = false;
        Children.Add(new Image("Phone") { Name = "Body" });
        Children.Add(trIconBg = new Rect { Children = { imgPhoneCharacter } });
        Children.Add(txtName);
        Children.Add(pnCall);
        Children.Add(pnBtn = new Rect
        {
            Y = -250,
            Children =
            {
                (btnClose = new Button(Look.Red, 190, 92) { Name = "Decline", Label = { Term = "Popup_Dialog_Decline" }, X = -105, Clicked = declined }),
                new Button(Look.Green, 190, 92) { Name = "Answer", Label = { Term = "Popup_Dialog_Answer" }, X = 105, Clicked = answered },
            },
        });
        Children.Add(objShowTab);
    }

    /// <summary>
    /// Whether the buttons are shown, and the hand that points at them. They are hidden during an excuse for not answering.
    /// </summary>
    public bool CanAnswer { set => pnBtn.Active = objShowTab.Active = value; }

    public void HideTab() => objShowTab.Active = false;

    public void Ring(SpecDialogData line, bool canDecline)
    {
        if (Enum.TryParse(line.talker_name, out CharacterType who)) imgPhoneCharacter.Sprite = Sprites.Get(MNRes.GetSpriteCharacterProfileData(who));
        txtName.Text = MNRes.GetCharacterName(line.nickname ?? line.talker_name);
        btnClose.Interactable = canDecline;
        CanAnswer = true;
        pnCall.Active = false;
        Place(50, 1, 230, 1, 0);
        this.MoveXTo(0, 0);
        shaking?.Kill();
        Rotation = -Shake;
        shaking = this.RotateTo(Shake, ShakeSeconds).Loop(backAndForth: true);
        Tweens.KillAll(objShowTab);
        objShowTab.Y = HandPlace;
        objShowTab.MoveYTo(HandPlace - 20, 0.4f).Loop(backAndForth: true);
        objShowTab.Alpha = 0;
        objShowTab.FadeTo(1, 0.2f).After(HandDelay);
    }

    /// <summary>Shows the call as answered. The hand stays until somebody speaks, because the player has to tap once more.</summary>
    public void ClickOkTween()
    {
        shaking?.Kill();
        Rotation = 0;
        pnBtn.Active = false;
        pnCall.Active = true;
        Place(120, 1.2f, 280, 0.9f, AnswerSeconds);
        this.MoveXTo(Aside, AnswerSeconds);
    }

    void Place(float name, float nameScale, float icon, float iconScale, float seconds)
    {
        txtName.MoveAnchoredTo(new Vector2(0, name), seconds);
        txtName.ScaleTo(nameScale, seconds);
        trIconBg.MoveAnchoredTo(new Vector2(0, icon), seconds);
        trIconBg.ScaleTo(iconScale, seconds);
    }
}
