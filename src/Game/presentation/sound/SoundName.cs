namespace Sevens.Presentation;

/// <summary>A sound by the name that the game calls it, as the tables under "Sound" list them.</summary>
public sealed class SoundName
{
    /// <summary>Changes of speed within which a sound stays the same one.</summary>
    private const float PitchRange = 0.04f;

    public string key { get; set; } = "";

    /// <summary>What is heard often has several; each time one of them is drawn.</summary>
    public string[] clips { get; set; } = [];

    public float volume { get; set; } = 1;

    public bool IsSpoken => SoundClip.Find(clips[0]).IsSpoken;

    public SoundClip audioClip => SoundClip.Find(clips[Chance.Show.Int(0, clips.Length)]);

    /// <param name="otherVolume">-1 for its own.</param>
    public void PlayOn(SoundSource source, float otherVolume = -1)
    {
        source.Clip = audioClip;
        source.Volume = otherVolume == -1 ? volume : otherVolume;
        source.Pitch = clips.Length == 1 ? 1 : Chance.Show.Float(1 - PitchRange, 1 + PitchRange);
        source.Play();
    }
}
