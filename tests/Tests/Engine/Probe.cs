/*
 * Each hook appends its name to a list that the caller owns, so that probes sharing one list also
 * record their order among each other.
 */
using Velmorra.Engine;

namespace Velmorra.Tests.Engine;

/// <summary>A component that writes down which hooks ran.</summary>
class Probe(string name, List<string> log) : Component, IStart, IUpdate, IFixedUpdate, ILateUpdate
{
    /// <summary>
    /// Runs after the update entry is written, so what it causes is logged behind it.
    /// </summary>
    public Action? Updating;

    protected override void OnWake() => log.Add($"{name}.wake");
    protected override void OnEnable() => log.Add($"{name}.enable");
    protected override void OnDisable() => log.Add($"{name}.disable");
    protected override void OnDestroy() => log.Add($"{name}.destroy");
    public void Start() => log.Add($"{name}.start");
    public void FixedUpdate() => log.Add($"{name}.fixed");
    public void Update()
    {
        log.Add($"{name}.update");
        Updating?.Invoke();
    }
    public void LateUpdate() => log.Add($"{name}.late");
}
