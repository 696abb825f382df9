using Velmorra.Engine;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Level;

/// <summary>The girl beside the moves. She worries when few moves are left, and cheers after a win.</summary>
public sealed class InGameUICharacterRig : Component
{
    public enum State { Spawn, Idle, Under5, Success }

    readonly Skeleton girl = new("VexaSmall") { InCanvas = true };

    public State state { get; private set; } = State.Idle;

    public SceneObject Build(float x, float y) => new Engine.UI.Rect(112, 112) { Name = "Girl", X = x, Y = y, Components = { this }, Children = { girl } };

    /// <summary>Changes the girl's mood. After a win her mood no longer changes.</summary>
    public void StateChange(State state)
    {
        if (state == this.state || this.state == State.Success) return;
        this.state = state;
        switch (state)
        {
            case State.Spawn:
                girl.Play(0, "Start");
                girl.Queue(0, "Idle", loop: true);
                this.state = State.Idle;
                break;
            case State.Idle:
                girl.Play(0, "Idle", loop: true);
                break;
            case State.Under5:
                girl.Play(0, "Idle_5move_Start");
                girl.Queue(0, "Idle_5move", loop: true);
                break;
            case State.Success:
                girl.Play(0, "Success", loop: true);
                break;
        }
    }

    /// <summary>Lets the girl make her entrance whenever the level appears.</summary>
    protected override void OnEnable() => StateChange(State.Spawn);
}
