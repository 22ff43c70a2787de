using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Sevens.Desktop;

/// <summary>
/// Audio output. A separate thread mixes 40 ms ahead, so that a slow frame causes no dropout; the game thread only sends it
/// commands.
/// </summary>
internal sealed unsafe class Loudspeakers : IDisposable
{
    private const int BlocksAhead = 4;
    private const int LongestEnd = 1000; // milliseconds

    private readonly ConcurrentQueue<Order> orders = new();
    private readonly List<Heard> heard = [];
    private readonly SoundLibrary library = new();
    private readonly Mixer mixer;
    private readonly SDL_AudioStream* device;
    private readonly WaveFile? recording;
    private readonly Thread thread;
    private long latest;
    private volatile bool isClosing;

    /// <param name="recordInto">A WAV file that records the output; null for none.</param>
    public Loudspeakers(string? recordInto)
    {
        mixer = new Mixer(library.Open);
        device = OpenDevice();
        recording = recordInto == null ? null : new WaveFile(recordInto);
        thread = new Thread(Run) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.Highest };
        thread.Start();
    }

    /// <summary>The sound server did not let go of the device at the end: SDL_Quit would wait for it for ever.</summary>
    public bool IsStuck { get; private set; }

    /// <summary>Sends the audio thread the sounds that started, changed or stopped since the last frame.</summary>
    public void Follow(SoundState state)
    {
        for (int i = heard.Count - 1; i >= 0; i--)
        {
            if (!Follow(heard[i], state.Volume))
                heard.RemoveAt(i);
        }

        foreach (var sound in state.Playing)
        {
            if (sound.Number <= latest)
                continue;
            latest = sound.Number;
            if (!sound.IsOver)
                Start(sound, VoiceSettings.Of(sound, state.Volume));
        }
    }

    /// <summary>Clears the cache of decoded sounds. Playing sounds are not affected.</summary>
    public void FreeUnused() => library.Forget();

    public void Dispose()
    {
        isClosing = true;
        thread.Join();
        recording?.Dispose();

        // SDL waits until the sound server has played the rest, which it never does while its device is suspended or gone.
        var closer = new Thread(() => SDL_DestroyAudioStream(device)) { Name = "Sound's end", IsBackground = true };
        closer.Start();
        IsStuck = !closer.Join(LongestEnd);
        if (!IsStuck)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private void Start(PlayingSound sound, VoiceSettings settings)
    {
        heard.Add(new Heard(sound, settings));
        orders.Enqueue(new Order(OrderKind.Start, sound, settings));
    }

    /// <summary>Sends one sound's changes. Returns false once it has ended.</summary>
    private bool Follow(Heard heard, float volume)
    {
        if (heard.Sound.IsOver)
        {
            if (heard.Sound.WasStopped)
                orders.Enqueue(new Order(OrderKind.Stop, heard.Sound, default));
            return false;
        }

        var settings = VoiceSettings.Of(heard.Sound, volume);
        if (settings != heard.Settings)
            orders.Enqueue(new Order(OrderKind.Change, heard.Sound, heard.Settings = settings));
        return true;
    }

    // Without a sound card, falls back to SDL's "dummy" driver, which consumes audio at the same rate.
    private static SDL_AudioStream* OpenDevice()
    {
        var device = OpenDefaultDevice();
        if (device != null)
            return device;
        Log.Info($"No sound card can be used, so the game is silent ({SDL_GetError()}).");
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        device = OpenDefaultDevice();
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        return device;
    }

    private static SDL_AudioStream* OpenDefaultDevice()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        if (SDL_GetCurrentAudioDriver() == "alsa")
            SilenceComplaints(&Ignore);
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Mixer.SampleRate };
        return SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
    }

    // Replaces ALSA's error handler, which prints a page to the terminal when there is no sound card.
    [DllImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static extern int SilenceComplaints(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format)
    {
    }

    // ---- the audio thread

    private void Run()
    {
        var block = new float[Mixer.BlockLength];
        int blockBytes = block.Length * sizeof(float);
        SDL_ResumeAudioStreamDevice(device);
        while (!isClosing)
        {
            while (orders.TryDequeue(out var order))
                Obey(order);
            while (SDL_GetAudioStreamQueued(device) < BlocksAhead * blockBytes)
            {
                mixer.Mix(block);
                recording?.Write(block);
                fixed (float* data = block)
                {
                    if (!SDL_PutAudioStreamData(device, (nint)data, blockBytes))
                        break;
                }
            }

            Thread.Sleep(3);
        }
    }

    private void Obey(in Order order)
    {
        switch (order.Kind)
        {
            case OrderKind.Start: mixer.Start(order.Sound, order.Sound.Clip, order.Settings); break;
            case OrderKind.Change: mixer.Change(order.Sound, order.Settings); break;
            case OrderKind.Stop: mixer.Stop(order.Sound); break;
        }
    }

    private enum OrderKind { Start, Change, Stop }

    private readonly record struct Order(OrderKind Kind, PlayingSound Sound, VoiceSettings Settings);

    private sealed class Heard(PlayingSound sound, VoiceSettings settings)
    {
        public PlayingSound Sound => sound;
        public VoiceSettings Settings { get; set; } = settings;
    }
}
