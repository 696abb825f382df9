using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Story;

/// <summary>The answers to a question, one above the other. The player can choose only one.</summary>
sealed class DialogChoices : Rect
{
    const int Most = 3;
    const float Tall = 88, From = 70, SlideSeconds = 0.5f, Between = 0.05f, PressSeconds = 0.2f;

    readonly Button[] btnSelect = new Button[Most];
    readonly Group group = new();

    public DialogChoices(float width = 620)
    {
        Name = "Answers";
        Active = false;
        Components.Add(group);
        for (int i = 0; i < Most; i++)
        {
            Children.Add(btnSelect[i] = new(Look.Cream, width, Tall - 6) { Name = $"Answer {i + 1}", Components = { new Group() } });
            btnSelect[i].Label.Style = Look.Cream.Text with { Size = 33 };
        }
    }

    /// <summary>How many letters all the answers have together.</summary>
    public int Letters { get; private set; }

    public void Show(IReadOnlyList<string> answers, Action<int> taken)
    {
        Active = true;
        Letters = answers.Sum(static answer => answer.Length);
        PopupManager.Instance.Run(Listen());
        for (int i = 0; i < Most; i++)
        {
            int answer = i;
            var button = btnSelect[i];
            button.Active = i < answers.Count;
            if (!button.Active) continue;
            button.Label.Text = answers[i];
            button.Clicked = () => Take(answer, taken);
            button.AnchoredPosition = new(From, (answers.Count - 1 - i) * Tall);
            button.MoveAnchoredXTo(0, SlideSeconds).With(Ease.OutBack).After(i * Between);
            button.Get<Group>()!.Alpha = 0;
            button.Get<Group>()!.FadeTo(1, SlideSeconds / 2).After(i * Between);
        }
    }

    /// <summary>Takes the first answer, for a player who lets the scene play by itself.</summary>
    public void TakeFirst() => btnSelect[0].PunchScale(-0.1f, PressSeconds, 1).OnDone(btnSelect[0].Click);

    /// <summary>Lets a player who taps quickly through the lines see the question first.</summary>
    IEnumerator<Wait> Listen()
    {
        group.TakesTouches = false;
        yield return StrayTaps.AreOver();
        group.TakesTouches = true;
    }

    void Take(int answer, Action<int> taken)
    {
        if (!Active) return;
        Active = false;
        taken(answer);
    }
}
