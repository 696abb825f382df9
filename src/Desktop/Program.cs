using System.Globalization;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Platform;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

using var window = new GameWindow("Velmorra");
using var sound = new SoundDevice(SampleRate.Hertz, Audio.Mix);
// In the first frame, where all of the game runs.
MainThread.Post(GameStart.Open);
window.Run();
