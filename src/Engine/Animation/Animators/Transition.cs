namespace Velmorra.Engine.Animation;

public enum Condition : byte { AtEnd, IsOn, Above }

/// <summary>A way from one state to the next.</summary>
public sealed record Transition(string To, Condition Condition, string Parameter = "", float Limit = 0, float Fade = 0)
{
    internal bool Holds(AnimatorParameters parameters) => Condition switch
    {
        Condition.IsOn => parameters[Parameter] != 0,
        Condition.Above => parameters[Parameter] > Limit,
        _ => false,
    };
}
