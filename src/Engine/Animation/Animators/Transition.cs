namespace Velmorra.Engine.Animation;

public enum Condition : byte { AtEnd, Above }

/// <summary>A way from one state to the next.</summary>
public sealed record Transition(string To, Condition Condition, string Parameter = "", float Limit = 0)
{
    internal bool Holds(AnimatorParameters parameters) => Condition == Condition.Above && parameters[Parameter] > Limit;
}
