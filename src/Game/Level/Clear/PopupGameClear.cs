using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>The girl celebrates a won level. From here the way leads to the lobby, where its rewards are paid.</summary>
public sealed class PopupGameClear : Popup
{
    const float waitTime = 1.4f, StarLands = 0.95f, StarY = 490, PrizeSize = 210, RibbonY = -355;

    public static readonly Template Template = new(nameof(PopupGameClear), Build);

    /// <summary>The colour that covers the finished level.</summary>
    static readonly Color evening = Color.Hex(0x4a2c78);

    static readonly Clip[] clips = [Show("FXA_PopupLevelClear"), Show("FXA_PopupLevelClear_Crown")];

    /// <summary>The girl's animations for a win: two for each grade, from a narrow win to a brilliant one.</summary>
    static readonly string[][] joys = [["content", "blushing"], ["wink", "smile"], ["smile", "blushing"], ["Cheer", "smile"]];

    /// <summary>The player's own room at dusk, behind the girl.</summary>
    readonly Image room = new() { Name = "Room", Color = Color.Hex(0x8a6498), CatchesTouches = false };

    readonly Skeleton skeleton = new("Vexa") { InCanvas = true, Y = -62, Scale = new(1.4f), ChangeSeconds = 0.25f };
    readonly Label words = new(Look.Logo with { Size = 80 }) { Name = "Words", Y = RibbonY + 4, Width = 560, Height = 120 };
    readonly Animator anim = new(clips) { IsUnscaled = true };
    readonly Image crown = new(Sprites.Large("Icon_Crown", 150)) { Size = new(150), Name = "Crown", Pivot = new(0.5f, -0.5f) };

    /// <summary>The prize of the level: its star, or the tiaras of a league's round.</summary>
    readonly Rect star;
    readonly Image prize = new(Sprites.Large("Icon_Star", PrizeSize)) { Size = new(PrizeSize), KeepsAspect = true, CatchesTouches = false };
    readonly Label txtTiaras = new(Look.BigCount with { Size = 60 }) { X = 112, Y = -58, Width = 120, Height = 70 };
    readonly Button next;
    float currentTime;

    PopupGameClear()
    {
        star = new()
        {
            Name = "Star", Y = StarY,
            Children =
            {
                new Image("Fx_Glow", 420, 420) { Color = Color.Hex(0xffc23a, 0.6f), CatchesTouches = false },
                prize,
                txtTiaras,
                new Particles(Recipes.Sparkle with { Burst = 16, Rate = 7, Delay = StarLands, Duration = 60, Area = new(110), Size = (0.6f, 1.4f) })
                {
                    InCanvas = true,
                },
            },
        };
        next = new(Look.Green, 320, 104) { Label = { Term = "Level_Next" }, Y = -520, Clicked = OnPopupClose };
        crown.Components.Add(new BoneFollower(skeleton, "Crown", turns: true));
    }

    /// <summary>
    /// Chooses the girl's words and animation by how close the win was. The two animations of a grade take turns from level to level.
    /// </summary>
    public void InitGameLevel(int gid, int moveCnt, int difficulty)
    {
        (room.Sprite, room.Size) = LevelRoom.Of(gid);
        words.Term = WinCheer.Praise(moveCnt);
        string joy = joys[WinCheer.Grade(moveCnt)][gid % 2];
        if (joy != "Cheer") skeleton.Queue(0, $"{joy}_start");
        skeleton.Queue(0, joy == "Cheer" ? joy : $"{joy}_idle", loop: true);
    }

    public override void OnPopupOpen()
    {
        bool isLeague = CorvaltonIngameManager.PlaysLeague;
        crown.Visible = isLeague;
        if (isLeague) ShowPrize("Icon_Tiara", CorvaltonIngameManager.gameEndInfo.eventCoinCount.GetValueOrDefault(GameEndInfo.EventType.League));
        else ShowPrize("Icon_Star", 1);
        skeleton.Initialize();
        skeleton.Play(0, "start");
        anim.Play(isLeague ? "FXA_PopupLevelClear_Crown" : "FXA_PopupLevelClear");
        Audio.StopMusic();
        Audio.Play("level_completed");
        AppEventManager.OnPopupOpenCheck();
        currentTime = 0;
        next.Active = false;
        Run(Celebrate());
    }

    /// <summary>
    /// Shows the prize with its number. Hides the prize if the number is 0, as in a league that has been paid out already.
    /// </summary>
    void ShowPrize(string icon, int count)
    {
        star.Active = count > 0;
        prize.Sprite = Sprites.Large(icon, PrizeSize);
        txtTiaras.Text = count > 1 ? string.Create(Texts.Culture, $"+{count}") : "";
    }

    IEnumerator<Wait> Celebrate()
    {
        while (currentTime < waitTime)
        {
            yield return Wait.NextFrame;
            currentTime += Time.Delta;
            if (WinShow.IsSkipped) currentTime = waitTime;
        }
        next.Active = true;
        next.PopIn(0.4f, 0.3f).Unscaled();
    }

    /// <summary>Leaves for the lobby. The popup stays in view until the scene change removes it.</summary>
    public override void OnPopupClose()
    {
        if (currentTime < waitTime || SceneControlManager.Instance.IsChanging) return;
        LevelNeeds.Lobby.ShowClear();
        SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Fade_Default, 0, 0);
    }

    static Clip Show(string name) => new(name, 1.2f)
    {
        Fade("Room", (0, 0), (0.3f, 1)),
        Fade("Rays", (0.7f, 0), (StarLands, 0.6f)),
        Scale("Rays", (0.7f, 0.3f), (1.15f, 1, Ease.OutCubic)),
        Scale("Ribbon", (0, 0.7f), (0.12f, 1, Ease.OutBack)),
        Scale("Words", (0.35f, 0), (0.7f, 1, Ease.OutBack)),
        Rotate("Words", (0.35f, -10), (0.7f, 0, Ease.OutBack)),
        Scale("Crown", (0.7f, 0), (1, 1, Ease.OutBack)),
        Scale("Star", (0.65f, 0), (StarLands, 1.25f, Ease.OutCubic), (1.2f, 1, Ease.OutBack)),
        Rotate("Star", (0.65f, -200), (StarLands, 0, Ease.OutCubic)),
    };

    static SceneObject Build()
    {
        var popup = new PopupGameClear { isOpenTweening = false, colorBackBlock = evening };
        return new Rect(720, 1280)
        {
            Components = { popup, popup.anim },
            Children =
            {
                popup.room,
                new Image("Fx_Glow", 1300, 1300) { Y = 60, Color = Color.Hex(0xffb765, 0.55f), CatchesTouches = false },
                new TurningRays(2000) { Y = StarY, Alpha = 0.55f },
                // The girl comes up from behind the ribbon, which hides the lower end of her picture.
                new Rect(720, 1000)
                {
                    Anchors = Anchors.Center, Pivot = new(0.5f, 0), Y = RibbonY,
                    Components = { new ClipArea() }, Children = { popup.skeleton },
                },
                new Panel(Look.PinkRibbon, 640, 144) { Name = "Ribbon", Y = RibbonY, CatchesTouches = false },
                popup.star,
                popup.words,
                popup.crown,
                popup.next,
                ConfettiCannon.At(-330, 68, 0.1f), ConfettiCannon.At(330, 112, 0.1f),
                ConfettiCannon.At(-330, 74, 0.7f), ConfettiCannon.At(330, 106, 0.7f),
            },
        };
    }
}
