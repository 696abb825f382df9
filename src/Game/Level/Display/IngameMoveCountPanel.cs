using System.Globalization;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>The moves that are left. The last ones throb in red.</summary>
public sealed class IngameMoveCountPanel : IngameModePanel
{
    const int Few = 5;

    static readonly Clip[] clips =
    [
        new("Idle") { Fade("Alarm", (0, 0)), Fade("Copy", (0, 0)) },
        new("Run", 0.9f, loop: true)
        {
            Fade("Alarm", (0, 0.15f), (0.35f, 0.85f, Ease.OutQuad), (0.9f, 0.15f, Ease.InOutSine)),
            Fade("Copy", (0, 0), (0.05f, 0.7f), (0.6f, 0), (0.9f, 0)),
            Scale("Copy", (0, 1), (0.6f, 1.9f, Ease.OutQuad), (0.9f, 1.9f)),
        },
    ];

    readonly Label tmpTextFx = new(Look.BigCount) { Name = "Copy", Y = 8, Alpha = 0 };
    Label caption = null!;
    readonly Animator animFive = new(clips);

    /// <summary>The goals, which make room for the counter of coins after a win.</summary>
    public required SceneObject missionUI;

    /// <summary>The counter of coins, which takes the place of the goals.</summary>
    public required IngameCoinInfo CoinUI;

    /// <summary>Makes the disc with the number of moves, and what throbs around it.</summary>
    public Rect Build(TextStyle style) => new(128, 128)
    {
        Name = "Moves", Components = { animFive },
        Children =
        {
            new Image("Fx_Glow", 210, 210) { Name = "Alarm", Color = Color.Hex(0xff3b4e), Alpha = 0 },
            new Image("Disc_Moves", 128, 128),
            tmpTextFx,
            (text = new(Look.BigCount, "0") { Y = 8 }),
            (caption = new(style) { Term = "Level_Moves", Y = -34 }),
        },
    };

    public override void UpdateState(int param)
    {
        base.UpdateState(param);
        var level = CorvaltonIngameManager.Current;
        tmpTextFx.Text = text.Text;
        caption.Term = param == 1 ? "Level_Move" : "Level_Moves";
        // After a win, the alarm depends on the moves that were left at that moment. The fireworks then use them up.
        bool isWon = level is { isGameClear: true }, isFew = (isWon ? level!.endClearMove : param) <= Few;
        if (isWon && !isFew) ChangeColor("#FFFFFF");
        animFive.Keep(isFew ? "Run" : "Idle");
    }

    /// <summary>Sets the colour of the number. A text that isn't a colour changes nothing.</summary>
    /// <param name="colorHex">As "#rrggbb".</param>
    public void ChangeColor(string colorHex) => text.ChangeColor(colorHex);

    /// <summary>Shows the counter of coins in the place of the goals.</summary>
    public void ShowCoinUI()
    {
        missionUI.Active = false;
        CoinUI.Object.Active = true;
        CoinUI.Object.PopIn(0.5f, 0.3f);
    }

    /// <summary>Sets the counter of coins to 0.</summary>
    public void Initialize() => CoinUI.Count = 0;

    /// <summary>Counts the number up by the moves that a continue has added, so that the player sees them come.</summary>
    public void CountUp(int moves)
    {
        int to = InGameManager.Instance.move.count;
        text.Text = "0";
        int heard = 0;
        text.CountTo(to - moves, to, seconds: 1).OnUpdate(Tick)
            .OnDone(() => text.Text = InGameManager.Instance.move.count.ToString(CultureInfo.InvariantCulture));

        void Tick()
        {
            if (!int.TryParse(text.Text, out int now) || now == heard) return;
            heard = now;
            Audio.Play("move_count_up");
        }
    }
}
