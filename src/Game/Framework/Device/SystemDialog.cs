using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// A plain dialog for what lies outside the play, such as a permission, a purchase or a damaged file. It covers everything but the loading
/// screens, and takes all touches. It isn't one of the game's popups, so the popup below it still counts as the one on top.
/// </summary>
public static class SystemDialog
{
    /// <summary>The sorting order: above the loading overlay.</summary>
    const int Order = 9_500;
    const float Width = 560, RowHeight = 84, Side = 36;

    /// <summary>
    /// Seconds in which a new dialog ignores taps. Without this, a double click could answer a dialog that has just opened below the
    /// pointer.
    /// </summary>
    const float FirstMoment = 0.5f;

    static TaskCompletionSource<int>? question;
    static int no;

    /// <summary>A reset of the game cancels the open question, so that nobody waits for its answer.</summary>
    static SystemDialog() => GameLoop.OnReset(static () =>
    {
        question?.TrySetCanceled();
        (question, no) = (null, 0);
    });

    public static bool IsUp => question != null;

    /// <summary>Chooses the dialog's last row, which is the refusal. Called for the back key. False if no dialog is open.</summary>
    public static bool GoBack()
    {
        if (question == null) return false;
        question.TrySetResult(no);
        return true;
    }

    /// <summary>
    /// Opens a dialog with a button for each row, and returns the index of the one that the player
    /// chooses. The last row has to be the refusal.
    /// </summary>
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

    /// <summary>Fades in the panel. Its buttons take touches only after that.</summary>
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
