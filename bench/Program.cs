using System.Globalization;
using Velmorra.Bench;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args is [FirstPicture.Argument])
{
    FirstPicture.DrawAndTell();
    return;
}
FrameCosts.Measure();
AnimationCosts.Measure();
SkeletonCosts.Measure();
DataLoad.Measure();
FirstPicture.Measure();
