namespace Module_3Match;

public abstract partial class Booster
{
    /// <summary>The boosters that a player can use while a level runs.</summary>
    public enum Type { Hammer, Darts, Roller, Shuffler }
}
