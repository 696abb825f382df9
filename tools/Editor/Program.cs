using System.Globalization;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Platform;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// The window takes its shape from the screen.
Screen.SetSize(MaptoolScene.Size.X, MaptoolScene.Size.Y);
using var window = new GameWindow("Velmorra levels");
using var sound = new SoundDevice(SampleRate.Hertz, Audio.Mix);
MainThread.Post(() => Scenes.Active.Children.Add(MaptoolScene.Build()));
window.Run();
