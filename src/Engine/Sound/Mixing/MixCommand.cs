namespace Velmorra.Engine.Sound;

enum MixAction { Start, Stop, StopMusic }

/// <summary>What the game asks of the mixer.</summary>
/// <param name="Step">How many steps of a five-note scale an effect is played higher.</param>
/// <param name="Delay">Audio frames until the start.</param>
/// <param name="Fade">Audio frames that the fade-out takes.</param>
/// <param name="Number">Which start of an effect is meant, counted from 1. 0 for music.</param>
readonly record struct MixCommand(MixAction Action, Clip? Clip = null, float Volume = 1, int Step = 0, int Delay = 0, int Fade = 0, int Number = 0);
