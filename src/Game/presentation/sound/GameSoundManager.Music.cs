namespace Sevens.Presentation;

// The match music. It stops while a music service plays, and in the pause menu, which plays the menu music.
public partial class GameSoundManager
{
    /// <summary>The pause menu is open.</summary>
    private bool inMenu;

    /// <summary>One track for the whole match.</summary>
    public SoundSource musicaSource { get; private set; } = null!;

    private void PlayMusic()
    {
        if (!matchData.Instance.music || MusicStream.Current.IsPlaying)
            return;
        if (Match.Exists() && Match.tutorial)
        {
            musicaSource.Clip = SoundClip.Find("Music/TUTORIAL");
            musicaSource.Volume = sounds.music_tutorialVolume;
        }
        else if (musicaSource.Clip == null)
        {
            int track = Chance.Show.Int(0, sounds.musicVolume.Length);
            musicaSource.Clip = SoundClip.Find("Music/INGAME0" + (track + 1));
            musicaSource.Volume = sounds.musicVolume[track];
        }

        musicaSource.Play();
    }

    private void OnStreamMusicPlay() => musicaSource.Stop();

    private void OnStreamMusicStop()
    {
        if (!inMenu && !musicaSource.IsPlaying)
            PlayMusic();
    }

    private void OnPauseMenu(EventData data)
    {
        if (Match.Exists() && Match.CurrentState is not GameManagerState_End)
            PlayVoiceFx("voicePause");
        inMenu = true;
        musicaSource.Stop();
    }

    private void OnBackToGame(EventData data)
    {
        inMenu = false;
        PlayMusic();
    }
}
