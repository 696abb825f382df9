/*
 * Opens a sound device with a driver that works and one that doesn't exist, and checks that only
 * the first asks for samples.
 */
using SDL;
using Velmorra.Platform;
using Xunit;

namespace Velmorra.Tests.Platform;

public sealed class SoundDeviceTests : GameTest
{
    [Theory]
    [InlineData("dummy", false)]
    [InlineData("a driver that no machine has", true)]
    public void PlaysWhatTheMixerFillsInOrStaysSilent(string driver, bool silent)
    {
        // SDL reads the hint when audio starts, so it must come before the device.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, driver);
        using var filled = new ManualResetEventSlim();

        using var device = new SoundDevice(48000, samples => { if (samples.Length > 0 && samples.Length % 2 == 0) filled.Set(); });

        Assert.Equal(silent, device.IsSilent);
        Assert.Equal(!silent, filled.Wait(silent ? 50 : 5000));
    }
}
