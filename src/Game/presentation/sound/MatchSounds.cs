namespace Sevens.Presentation;

/// <summary>The match's sound table, read from "content/Sound/match.json".</summary>
public sealed class MatchSounds
{
    /// <summary>Initial size of the pool of sound sources.</summary>
    public int SimultaneousSoundsQuantity { get; set; }

    /// <summary>Cries of footballers who are hurt.</summary>
    public string[] onomatopeyas { get; set; } = [];

    /// <summary>The volume of each music track.</summary>
    public float[] musicVolume { get; set; } = [];

    public float music_tutorialVolume { get; set; }
    public SoundName[] rows { get; set; } = [];
}
