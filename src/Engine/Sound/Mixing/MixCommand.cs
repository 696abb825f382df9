namespace Velmorra.Engine.Sound;

enum MixAction { Start, Stop, StopMusic }

/// <summary>What the game asks of the mixer.</summary>
/// <param name="Step">Steps up the scale of the effects.</param>
/// <param name="Delay">Frames until the start.</param>
/// <param name="Fade">Frames until silence.</param>
/// <param name="Number">Which start of the clip is meant.</param>
readonly record struct MixCommand(MixAction Action, Clip? Clip = null, float Volume = 1, int Step = 0, int Delay = 0, int Fade = 0, int Number = 0);
