using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Velmorra.Engine;

/// <summary>A clock that goes on while the machine sleeps. The stopwatch does so on Windows only.</summary>
static partial class SleeplessClock
{
    const int LinuxSinceBoot = 7, MacSinceBoot = 6;

    static readonly int clock = OperatingSystem.IsLinux() ? LinuxSinceBoot : OperatingSystem.IsMacOS() ? MacSinceBoot : 0;

    public static TimeSpan Now => clock != 0 && clock_gettime(clock, out var since) == 0
        ? TimeSpan.FromSeconds(since.Seconds) + TimeSpan.FromTicks(since.Nanoseconds / 100)
        : Stopwatch.GetElapsedTime(0);

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment since);

    struct Moment
    {
        public nint Seconds, Nanoseconds;
    }
}
