namespace Sevens.DesktopTests.Sound;

/// <summary>A one-second sine tone that loops seamlessly.</summary>
internal static class Tone
{
    public const float Volume = 0.5f;
    public const double Frequency = 440;

    public static SoundClip Clip { get; } = SoundClip.Load(new ResourceFile("tone", Path.Combine(AppContext.BaseDirectory, "Sound", "tone.ogg")));
}
