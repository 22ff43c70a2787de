namespace Sevens.DesktopTests.Sound;

/// <summary>A second of a clean tone that goes on without a seam when it loops.</summary>
internal static class Tone
{
    public const float Volume = 0.5f;
    public const double Frequency = 440;

    public static SoundClip Clip { get; } = SoundClip.Load(new ResourceFile("tone", Path.Combine(AppContext.BaseDirectory, "Sound", "tone.ogg")));
}
