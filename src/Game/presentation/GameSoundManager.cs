namespace Sevens.Presentation;

/// <summary>All sound of a match: effects, crowd, commentary, music.</summary>
public class GameSoundManager : Component
{
    private static readonly GameSlot<GameSoundManager?> instance = new();

    /// <summary>Time is up: most lines are no longer said.</summary>
    public bool endedMatch;

    public SoundSource? musicaSource;
    public SoundSource? ambientSound;
    public SoundSource? voiceAudioSource;

    public static GameSoundManager? Instance => instance.Value;

    protected override void OnCreated() => instance.Value = this;

    /// <summary>Says a line of the commentary.</summary>
    /// <param name="volume">-1 for the line's own.</param>
    public void PlayVoiceFx(string code, float volume = -1, bool ignoreEndMatch = false) { }

    public void StopAllSounds() { }

    /// <summary>Says a clip in the commentator's voice.</summary>
    public void PlayVoiceClip(SoundClip clip) { }
}
