namespace Velmorra.Engine.Animation;

public enum Condition : byte { AtEnd, Above }

/// <summary>When an animator leaves a state, and which state follows.</summary>
public sealed record Transition(string To, Condition Condition, string Parameter = "", float Limit = 0)
{
    internal bool Holds(AnimatorParameters parameters) => Condition == Condition.Above && parameters[Parameter] > Limit;
}
