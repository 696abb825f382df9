using static Module_3Match.MaptoolManager;

namespace Velmorra.Balance;

/// <summary>
/// How hard a level should be at its place in the game. From and To: what percentage of first tries is won. Again: the least
/// percentage of later tries, without gifts, that is won. LeastLeft and MostLeft: how many moves the median win has left.
/// </summary>
sealed record Aims(string Group, int From, int To, int Again, int LeastLeft, int MostLeft)
{
    const int FirstSteps = 4, Early = 15, Middle = 40, Late = 90;

    static readonly Aims easy = new("new", 90, 100, 0, 4, 9), early = new("5 to 15", 85, 100, 0, 3, 8),
        middle = new("16 to 40", 80, 92, 65, 3, 7), late = new("41 to 90", 70, 82, 50, 2, 5),
        last = new("from 91", 62, 76, 45, 2, 5), firstHard = new("first hard", 64, 70, 35, 2, 6), earlyHard = new("early hard", 58, 70, 35, 2, 6),
        hard = new("hard", 50, 62, 30, 2, 5), firstVeryHard = new("first very hard", 48, 60, 25, 2, 5), veryHard = new("very hard", 40, 52, 25, 2, 5);

    /// <summary>
    /// The ideal share of first tries that are won, in percent. It is near the lower end, as people play better than the simple
    /// player, and want a close game.
    /// </summary>
    public int Best => From + 2;

    /// <summary>
    /// The aims for a player who has just begun: at least 70 percent of first tries won, or 50 on the first hard level, and any number
    /// of moves left.
    /// </summary>
    public Aims ForNewcomer => this with { From = this == firstHard ? 50 : 70, To = 100, LeastLeft = 0, MostLeft = 99 };

    public static Aims Of(int number, DifficultyType grade, bool isNew, bool isFirstHard) => grade switch
    {
        DifficultyType.Hard => isFirstHard ? firstHard : number <= Middle ? earlyHard : hard,
        DifficultyType.SuperHard => number <= Middle ? firstVeryHard : veryHard,
        _ when isNew || number <= FirstSteps => easy,
        _ => number <= Early ? early : number <= Middle ? middle : number <= Late ? late : last,
    };
}
