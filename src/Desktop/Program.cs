using System.Globalization;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Platform;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

using var window = new GameWindow("Velmorra");
using var sound = new SoundDevice(SampleRate.Hertz, Audio.Mix);
Scenes.Register(WelcomeScene.Name, WelcomeScene.Build);
Scenes.Persistent.Children.Add(new SceneObject("Sounds") { Components = { new SoundMaking() } });
Scenes.Load(WelcomeScene.Name);
window.Run();
