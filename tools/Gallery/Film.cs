using SkiaSharp;
using Velmorra.Data;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;

namespace Velmorra.Gallery;

/// <summary>Plays a dialog of the story as a player would, and takes a picture of each line once it is fully written.</summary>
/// <param name="answer">The number of the answer to choose when the dialog asks a question.</param>
sealed class Film(Photographer photographer, int answer)
{
    const int InRow = 6, Settled = 60, Longest = 1200;

    static PopupDialog? Scene => PopupManager.Instance.GetCurrentPopup() as PopupDialog;

    public SKBitmap Shoot(GalleryScene scene, string? language)
    {
        scene.Enter(language: language);
        var lines = new List<SKBitmap>();
        WaitFor(static () => Scene != null);
        PlayerDataManager.dialogAutoStep = 0;
        while (WaitFor(() => Scene == null || GoOn(Scene) != null, Settled) && Scene is { } open)
        {
            lines.Add(photographer.Take());
            GoOn(open)!();
            photographer.Step();
            photographer.Step();
        }
        return SideBySide(lines);
    }

    /// <summary>Plays frames until a condition has held for the given number of frames in a row. False if it never does.</summary>
    bool WaitFor(Func<bool> holds, int frames = 1)
    {
        for (int held = 0, i = 0; i < Longest; i++)
        {
            photographer.Step();
            held = holds() ? held + 1 : 0;
            if (held == frames) return true;
        }
        return false;
    }

    /// <summary>The press or tap that leads to the next line, or null until the current one is fully written.</summary>
    Action? GoOn(PopupDialog scene)
    {
        var buttons = scene.Object.GetAll<Button>().FindAll(static button => button is { IsRunning: true, Interactable: true });
        var button = buttons.Find(button => button.Name == $"Answer {answer}")
            ?? buttons.Find(static button => button.Name is "Answer 1" or "Answer" or "Send");
        if (button != null) return button.Click;
        var labels = scene.Object.GetAll<Label>().FindAll(static label => label.IsRunning);
        bool isRead = labels.TrueForAll(static label => !label.IsRich || label.VisibleLength >= Markup.VisibleLength(label.Text));
        return isRead && labels.Exists(static label => label.Term == "Popup_Dialog_Tap") ? Tap : null;
    }

    static void Tap()
    {
        InputQueue.Press(1, 1);
        InputQueue.Release(1, 1);
    }

    static SKBitmap SideBySide(List<SKBitmap> lines)
    {
        if (lines.Count == 0) throw new ArgumentException("Nobody says anything there");
        var (width, height) = (lines[0].Width, lines[0].Height);
        var all = new SKBitmap(new SKImageInfo(
            width * Math.Min(InRow, lines.Count), height * ((lines.Count + InRow - 1) / InRow), SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(all);
        for (int i = 0; i < lines.Count; i++)
        {
            canvas.DrawBitmap(lines[i], i % InRow * width, i / InRow * height, SKSamplingOptions.Default);
            lines[i].Dispose();
        }
        return all;
    }
}
