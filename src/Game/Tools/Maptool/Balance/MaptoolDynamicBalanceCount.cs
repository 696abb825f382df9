/*
 * Rebuilds a status text on each Update from the current level's balance assistant and move
 * counter, and gives it to the label only when it differs from what the label shows.
 */
using System.Globalization;
using System.Text;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Shows during a test play how the game currently helps a player who falls behind.</summary>
public sealed class MaptoolDynamicBalanceCount(Label label) : Component, IUpdate
{
    const string On = "<color=#b88600>ON</color>", Off = "<color=#8a8078>OFF</color>";

    readonly StringBuilder text = new();

    public void Update()
    {
        text.Clear();
        // With no level, or a level without this assistant, the text stays empty and the label is
        // blanked.
        if (InGameManager.Instance is { DynamicBalanceAssistant: { } help, move: var move }) Write(help, move);
        if (!text.Equals(label.Text)) label.Text = text.ToString();
    }

    void Write(DynamicBalanceAssistant help, Move move)
    {
        var culture = CultureInfo.InvariantCulture;
        text.Append("Dynamic ").Append(help.isDynamicBalaceActived ? On : Off).Append("\nBenchmark ").Append(help.IsValidBenchmark() ? On : Off);
        text.Append(culture, $"\nBenchmark {PerMove(help.InitCCW, move.Init):N1} / Usermark {PerMove(help.TotalCCW, move.Total):N1}\n");
        foreach (var (key, weight) in help.lastDynamicRate) text.Append(culture, $"{key} {weight}\n");
        text.Append(culture, $"Init CCW : {help.InitCCW}\nCurrent CCW : {help.TotalCCW}\n");
    }

    /// <summary>
    /// Gives 0 for fewer than one move, where the division would yield NaN or infinity. The cast
    /// keeps fractions: 7 over 2 is 3.5, not 3.
    /// </summary>
    static float PerMove(int work, int moves) => moves < 1 ? 0 : (float)work / moves;
}
