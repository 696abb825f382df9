/*
 * Runs a single job if the arguments name one, and all benchmarks otherwise. FreshProcess starts
 * this same program with a job's name and reads the number it prints.
 */
using System.Globalization;
using Velmorra.Bench;

// Parent and child must write and read decimal points alike.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

double? told = args switch
{
    [FirstPicture.Argument] => FirstPicture.Draw(),
    [FirstPicture.Onwards] => FirstPicture.UntilNextScene(),
    [FirstPicture.Memory] => FirstPicture.Megabytes(),
    [ScreenOpening.Argument, var screen] => ScreenOpening.AfterTitle(screen),
    [LevelPicture.Cold] => LevelPicture.FromStart(),
    [LevelPicture.Calls] => LevelPicture.DrawCalls(),
    [RoomLoad.Argument] => RoomLoad.LoadSecondRoom(),
    [TesterPace.Argument] => TesterPace.Play(),
    _ => null,
};
// Returning here keeps a child from running the whole list and starting children of its own.
if (told is { } figure)
{
    Console.WriteLine(figure);
    return;
}
FrameCosts.Measure();
AnimationCosts.Measure();
SkeletonCosts.Measure();
PlayCosts.Measure();
BlockerCosts.Measure();
DataLoad.Measure();
FirstPicture.Measure();
LevelPicture.Measure();
LevelToPlay.Measure();
RoomLoad.Measure();
ScreenCosts.Measure();
ServerLoad.Measure();
TesterPace.Measure();
