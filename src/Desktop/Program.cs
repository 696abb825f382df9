using System.Globalization;
using Velmorra.App;
using Velmorra.Engine.Sound;
using Velmorra.Platform;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

using var window = new GameWindow("Velmorra");
using var sound = new SoundDevice(SampleRate.Hertz, Audio.Mix);
GameStart.Open();
window.Run();
