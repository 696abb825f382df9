using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>
/// Commands that stand in braces in a line, like "{bg}". None of them is read by the player: each acts when the line is typed up to it.
/// </summary>
sealed class DialogMarkers(Action<string> act)
{
    readonly List<(int At, string Name)> pending = [];

    /// <summary>Takes the markers out of a line and keeps them, each with the number of letters before it. One that stands twice acts once.</summary>
    public string SetAnimationDesc(string line)
    {
        for (int open = line.IndexOf('{'); open >= 0; open = line.IndexOf('{'))
        {
            int end = line.IndexOf('}', open);
            if (end < 0) break;
            string marker = line[open..(end + 1)];
            pending.Add((Markup.VisibleLength(line[..open]), marker[1..^1]));
            line = line.Replace(marker, "", StringComparison.Ordinal);
        }
        return line;
    }

    /// <summary>So many letters are seen.</summary>
    public void PlayAnimation(int letters)
    {
        while (pending is [var next, ..] && next.At <= letters)
        {
            pending.RemoveAt(0);
            act(next.Name);
        }
    }

    /// <summary>The line is complete.</summary>
    public void SkipMotionEffect() => PlayAnimation(int.MaxValue);

    /// <summary>What has not acted yet never will.</summary>
    public void ResetPlayerAnim() => pending.Clear();
}
