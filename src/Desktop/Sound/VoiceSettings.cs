namespace Sevens.Desktop;

/// <summary>A voice's left and right gain, playback speed and loop flag.</summary>
internal readonly record struct VoiceSettings(float Left, float Right, float Pitch, bool Loops)
{
    private const float HighestPitch = 16;

    public float Loudness => Math.Max(Math.Abs(Left), Math.Abs(Right));

    public static VoiceSettings Of(PlayingSound sound, float listener)
    {
        float volume = sound.Volume * listener;
        if (!float.IsFinite(volume))
            volume = 0; // a NaN would corrupt all later output
        float pan = Math.Clamp(sound.Pan, -1, 1);
        return new VoiceSettings(volume * Math.Min(1, 1 - pan), volume * Math.Min(1, 1 + pan), Math.Clamp(sound.Pitch, 0, HighestPitch), sound.Loops);
    }
}
