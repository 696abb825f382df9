using System.Runtime.CompilerServices;

namespace Velmorra.Data;

/// <summary>What is wrong with tables and levels, as lines that the build shows as errors.</summary>
public sealed class TableReport
{
    readonly List<string> faults = [];

    public IReadOnlyList<string> Faults => faults;
    public bool IsClean => faults.Count == 0;

    public void Add(string file, string what) => faults.Add($"assets/{file} : error TABLE1: {what}");

    /// <summary>Reports a fault of a whole table, if a condition doesn't hold.</summary>
    public void Need(bool holds, object? table, string what, [CallerArgumentExpression(nameof(table))] string name = "")
    {
        if (!holds) Add(FileOf(name), what);
    }

    /// <summary>Reports a fault in a field of each row for which a rule doesn't hold.</summary>
    public void Each<TRow>(
        IEnumerable<TRow>? table, string field, string what, Func<TRow, bool> holds, [CallerArgumentExpression(nameof(table))] string name = "") =>
        Each(table, row => holds(row) ? null : (field, what), name);

    public void Each<TRow>(
        IEnumerable<TRow>? table, string field, Func<TRow, string> what, Func<TRow, bool> holds, [CallerArgumentExpression(nameof(table))] string name = "") =>
        Each(table, row => holds(row) ? null : (field, what(row)), name);

    /// <summary>Runs a check on each row of a table. The check returns a field and what is wrong with it, or null.</summary>
    public void Each<TRow>(
        IEnumerable<TRow>? table, Func<TRow, (string Field, string What)?> check, [CallerArgumentExpression(nameof(table))] string name = "")
    {
        int number = 0;
        foreach (var row in table ?? [])
        {
            number++;
            if (check(row) is var (field, what)) Add(FileOf(name), RowText(number, field, what));
        }
    }

    public static string RowText(int number, string field, string what) => $"row {number}, {field}: {what}";

    static string FileOf(string expression) => $"tables/{expression.Split('.')[^1]}.json";
}
