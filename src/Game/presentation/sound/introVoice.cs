namespace Sevens.Presentation;

/// <summary>Shouts the name of the game when its screen appears.</summary>
public sealed class introVoice : Component
{
    /// <summary>In game seconds.</summary>
    public float voiceDelay = 1;

    /// <summary>One is picked at random.</summary>
    public List<SoundClip> introVoiceClips = [];

    protected override void OnFirstFrame() => CallLater(voiceDelay, Shout);

    private void Shout()
    {
        if (Game.Current.Quitting || introVoiceClips.Count == 0 || !matchData.Instance.sfx)
            return;
        var voice = Commentator.Instance.Voice;
        voice.Clip = introVoiceClips[Chance.Show.Int(0, introVoiceClips.Count)];
        voice.Volume = 1;
        voice.Play();
    }
}
