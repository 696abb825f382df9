using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;

namespace Velmorra.Tests.Journey;

/// <summary>Something on the screen that a tap at this place reaches.</summary>
sealed record Target(SceneObject Thing, Vector2 Place)
{
    /// <summary>The names of the thing and its parents in the scene, from the top.</summary>
    public string Path { get; } = PathOf(Thing);

    public static string PathOf(SceneObject thing)
    {
        var names = new List<string>();
        for (SceneObject? at = thing; at is { Parent: not null }; at = at.Parent)
            if (at == thing || at.Name != "") names.Add(at == thing && thing is Button { Label.Term: { Length: > 0 } term } ? term : $"{at}");
        names.Reverse();
        return string.Join('/', names);
    }
}

/// <summary>Touches the screen as a player does, and knows only what a touch would find.</summary>
static class Finger
{
    public static void Tap(Vector2 place)
    {
        InputQueue.Press(place.X, place.Y);
        InputQueue.Release(place.X, place.Y);
    }

    public static void Drag(Vector2 from, Vector2 to)
    {
        InputQueue.Press(from.X, from.Y);
        for (int i = 1; i <= 4; i++)
        {
            var place = Vector2.Lerp(from, to, i / 4f);
            InputQueue.MoveTo(place.X, place.Y);
        }
        InputQueue.Release(to.X, to.Y);
    }

    public static void Type(string text)
    {
        foreach (char letter in text) InputQueue.Add(new(InputKind.Text, Text: letter.ToString()));
        InputQueue.Tap(Key.Enter);
    }

    /// <summary>Everything on the screen that reacts to a tap in its middle.</summary>
    public static List<Target> Targets()
    {
        var found = new List<Target>();
        if (Scenes.Active.GetDown<EventSystem>(inactiveToo: true) is { IsRunning: false }) return found;
        Collect(Scenes.Active, found);
        Collect(Scenes.Persistent, found);
        return found;
    }

    static void Collect(SceneObject at, List<Target> found)
    {
        if (!at.Active) return;
        if (at is Rect rect && rect is not Button { Interactable: false } && TakesClicks(at))
        {
            var middle = rect.ToScreen(rect.Corner + rect.Size / 2);
            if (middle.X > 0 && middle.Y > 0 && middle.X < Screen.Width && middle.Y < Screen.Height && At(middle) == at) found.Add(new(at, middle));
        }
        for (int i = 0; i < at.Children.Count; i++) Collect(at.Children[i], found);
    }

    /// <summary>What a tap at a place would reach.</summary>
    public static SceneObject? At(Vector2 place) => Taker(HitTest.At(place));

    static SceneObject? Taker(SceneObject? at)
    {
        while (at != null && !TakesClicks(at)) at = at.Parent;
        return at;
    }

    static bool TakesClicks(SceneObject thing) => thing is IPointerTaker self && self.Takes(PointerKind.Click)
        || thing.Components.Any(static part => part is { IsActive: true } and IPointerTaker taker && taker.Takes(PointerKind.Click));
}
