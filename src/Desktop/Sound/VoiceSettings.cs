namespace Sevens.Desktop;

/// <summary>How a voice sounds: loudness on both sides, speed, and whether it begins anew at its end.</summary>
internal readonly record struct VoiceSettings(float Left, float Right, float Pitch, bool Loops)
{
    private const float HighestPitch = 16;

    public float Loudness => Math.Max(Math.Abs(Left), Math.Abs(Right));

    public static VoiceSettings Of(PlayingSound sound, float listener)
    {
        float volume = sound.Volume * listener;
        if (!float.IsFinite(volume))
            volume = 0; // one wrong number would silence everything that comes after it
        float pan = Math.Clamp(sound.Pan, -1, 1);
        return new VoiceSettings(volume * Math.Min(1, 1 - pan), volume * Math.Min(1, 1 + pan), Math.Clamp(sound.Pitch, 0, HighestPitch), sound.Loops);
    }
}
