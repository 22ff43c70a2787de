namespace Sevens.Presentation;

/// <summary>A row of a sound table: the key that the code uses, its clips and its volume.</summary>
public sealed class SoundName
{
    /// <summary>Random pitch variation for sounds that have several clips.</summary>
    private const float PitchRange = 0.04f;

    public string key { get; set; } = "";

    /// <summary>Variants; one is picked at random each time.</summary>
    public string[] clips { get; set; } = [];

    public float volume { get; set; } = 1;

    public bool IsSpoken => SoundClip.Find(clips[0]).IsSpoken;

    public SoundClip audioClip => SoundClip.Find(clips[Chance.Show.Int(0, clips.Length)]);

    /// <param name="otherVolume">-1 uses the row's volume.</param>
    public void PlayOn(SoundSource source, float otherVolume = -1)
    {
        source.Clip = audioClip;
        source.Volume = otherVolume == -1 ? volume : otherVolume;
        source.Pitch = clips.Length == 1 ? 1 : Chance.Show.Float(1 - PitchRange, 1 + PitchRange);
        source.Play();
    }
}
