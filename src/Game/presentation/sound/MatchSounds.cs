namespace Sevens.Presentation;

/// <summary>What a match sounds like: the file "Sound/match".</summary>
public sealed class MatchSounds
{
    /// <summary>Effects at once before there must be another source.</summary>
    public int SimultaneousSoundsQuantity { get; set; }

    /// <summary>Cries of footballers who are hurt.</summary>
    public string[] onomatopeyas { get; set; } = [];

    /// <summary>Of each track, in their order.</summary>
    public float[] musicVolume { get; set; } = [];

    public float music_tutorialVolume { get; set; }
    public SoundName[] rows { get; set; } = [];
}
