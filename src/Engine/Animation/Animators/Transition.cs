namespace Velmorra.Engine.Animation;

public enum Condition : byte { AtEnd, Above }

/// <summary>Tells when a state gives way to another, and to which.</summary>
public sealed record Transition(string To, Condition Condition, string Parameter = "", float Limit = 0)
{
    internal bool Holds(AnimatorParameters parameters) => Condition == Condition.Above && parameters[Parameter] > Limit;
}
