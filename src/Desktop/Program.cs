using System.Globalization;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Platform;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

using var window = new GameWindow("Velmorra");
Scenes.Register(WelcomeScene.Name, WelcomeScene.Build);
Scenes.Load(WelcomeScene.Name);
window.Run();
