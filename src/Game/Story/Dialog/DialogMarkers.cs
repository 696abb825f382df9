using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>
/// Commands in braces in the text of a scene, like "{bg}". The player never sees them: each acts when the text has been typed up to it.
/// </summary>
sealed class DialogMarkers(Action<string> act)
{
    readonly List<(int At, string Name)> pending = [];

    /// <summary>
    /// Removes the markers from a line, and stores at which letter each marker acts. A marker that appears twice acts once.
    /// </summary>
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

    /// <summary>Runs the markers that the typed text has reached.</summary>
    public void PlayAnimation(int letters)
    {
        while (pending is [var next, ..] && next.At <= letters)
        {
            pending.RemoveAt(0);
            act(next.Name);
        }
    }

    /// <summary>Runs all markers that are left, since the line is complete.</summary>
    public void SkipMotionEffect() => PlayAnimation(int.MaxValue);

    /// <summary>Drops the markers that have not acted yet.</summary>
    public void ResetPlayerAnim() => pending.Clear();
}
