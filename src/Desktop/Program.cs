using System.Globalization;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Platform;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

using var window = new GameWindow("Velmorra");
using var sound = new SoundDevice(SampleRate.Hertz, Audio.Mix);
_ = Audio.Load(Path.Combine(AppFolders.Assets, "sounds"));
Scenes.Register(WelcomeScene.Name, WelcomeScene.Build);
Scenes.Load(WelcomeScene.Name);
window.Run();
