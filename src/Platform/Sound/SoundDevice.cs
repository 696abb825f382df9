/*
 * Opens an SDL audio stream whose callback, Pull, asks the FillSamples delegate for stereo float
 * samples. A GCHandle carries this object through native code to the static callback. The
 * application's pause signal pauses and resumes the stream until Dispose unsubscribes.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Velmorra.Engine;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>Fills a buffer with sound samples, left and right in turn. Called on the sound device's own thread.</summary>
public delegate void FillSamples(Span<float> samples);

/// <summary>Plays the samples that a mixer provides. Stays silent on a machine without a sound device.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    readonly FillSamples fill;
    readonly float[] block = new float[4096];
    /// <summary>
    /// Not readonly, because Free would then clear only a copy and a second Dispose would pass the
    /// IsAllocated check.
    /// </summary>
    GCHandle self;
    readonly bool started;
    readonly SDL_AudioStream* stream;

    public SoundDevice(int samplesPerSecond, FillSamples fill)
    {
        this.fill = fill;
        self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = samplesPerSecond };
        started = Sdl.TryStart(SDL_InitFlags.SDL_INIT_AUDIO);
        if (started)
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Pull, GCHandle.ToIntPtr(self));
        if (stream == null) Log.Info($"No sound: {SDL_GetError()}");
        else SDL_ResumeAudioStreamDevice(stream);
        AppSignals.Pause += SetPaused;
    }

    public bool IsSilent => stream == null;

    public void Dispose()
    {
        AppSignals.Pause -= SetPaused;
        if (!self.IsAllocated) return;
        // The stream goes before the handle, because Pull may look the handle up until the stream
        // is destroyed.
        if (stream != null) SDL_DestroyAudioStream(stream);
        if (started) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        self.Free();
    }

    void SetPaused(bool paused)
    {
        if (stream == null) return;
        if (paused) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Pull(nint self, SDL_AudioStream* stream, int wanted, int total)
    {
        if (GCHandle.FromIntPtr(self).Target is not SoundDevice device) return;
        for (int left = wanted / sizeof(float); left > 0;)
        {
            // Keeps left and right paired by rounding odd counts up: 5 becomes 6, while 10000 goes
            // out as 4096, 4096 and 1808.
            var part = device.block.AsSpan(0, Math.Min((left + 1) & ~1, device.block.Length));
            part.Clear();
            // An exception must not escape into native code. Samples not yet written stay silent
            // after the clear.
            try { device.fill(part); }
            catch (Exception error) { Log.Exception(error, "sound"); }
            fixed (float* samples = part) SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
            left -= part.Length;
        }
    }
}
