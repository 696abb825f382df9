using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// A plain sheet for what another party asks the player: the system, a network, a store. It is no popup of the game: what is
/// open below stays on top there. Nothing else can be touched while it is up.
/// </summary>
public static class SystemDialog
{
    /// <summary>Above the loading overlay.</summary>
    const int Order = 9_500;
    const float Width = 560, RowHeight = 84, Side = 36;

    /// <summary>It may open below the pointer: a double click on what opened it is no answer.</summary>
    const float FirstMoment = 0.5f;

    static TaskCompletionSource<int>? question;
    static int no;

    /// <summary>Whoever waits for an answer goes with the game.</summary>
    static SystemDialog() => GameLoop.OnReset(static () =>
    {
        question?.TrySetCanceled();
        (question, no) = (null, 0);
    });

    public static bool IsUp => question != null;

    /// <summary>The back key says what the last row says. False when no sheet is up.</summary>
    public static bool GoBack()
    {
        if (question == null) return false;
        question.TrySetResult(no);
        return true;
    }

    /// <summary>Ends with the number of the row that was chosen; the last one is the no.</summary>
    public static Task<int> Ask(string title, string description, params IReadOnlyList<string> rows)
    {
        var answer = question = new();
        no = rows.Count - 1;
        var sheet = Build(title, description, rows, row => answer.TrySetResult(row));
        Scenes.Persistent.Children.Add(sheet);
        Appear(sheet.GetDown<Panel>()!);
        Close(sheet, answer.Task).Forget();
        return answer.Task;
    }

    /// <summary>What is pressed meanwhile lands on the dark behind it.</summary>
    static void Appear(Panel panel)
    {
        var group = new Group { Alpha = 0, TakesTouches = false };
        panel.Components.Add(group);
        group.FadeTo(1, FirstMoment).Unscaled().OnDone(() => group.TakesTouches = true);
    }

    static async Task Close(SceneObject sheet, Task<int> answer)
    {
        await answer;
        question = null;
        sheet.Destroy();
    }

    public static SceneObject Build(string title, string description, IReadOnlyList<string> rows, Action<int> choose)
    {
        const float head = 232;
        var panel = new Panel(Look.Cream, Width, head + rows.Count * RowHeight + Side)
        {
            Children =
            {
                new Label(Look.Headline with { Size = 30 }) { Anchors = Anchors.TopEdge, Margins = new(Side, -76, Side, 28), Text = title },
                new Label(Look.Body with { Size = 24 }) { Anchors = Anchors.TopEdge, Margins = new(Side, -head + 24, Side, 84), Text = description },
            },
        };
        for (int i = 0; i < rows.Count; i++)
        {
            int row = i;
            panel.Children.Add(new Button(i < rows.Count - 1 ? Look.Blue : Look.Orange, Width - 2 * Side, RowHeight - 12, rows[i])
            {
                Anchors = Anchors.Top, Y = -head - i * RowHeight - RowHeight / 2, Clicked = () => choose(row),
            });
        }
        var sheet = new Rect
        {
            Name = "SystemDialog",
            Components = { new Canvas { SortingOrder = Order } },
            Children = { new Image(Color.Black.WithAlpha(0.5f)) { Anchors = Anchors.Fill, CatchesTouches = true }, panel },
        };
        sheet.SetLayer(Layers.Screen);
        return sheet;
    }
}
