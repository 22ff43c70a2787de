using static Sevens.Competitions.worldCupData;

namespace Sevens.Competitions;

/// <summary>The announcer on the Nations Cup board: comments on the last result and announces the next match. A scene change stops him.</summary>
public sealed class CupAnnouncer : Component
{
    // Each follows a country's name.
    public SoundClip[] isEliminatedClips = [], WonTheLastMatchClips = [], youWinClips = [];

    private static worldCupData Cup => worldCupData.Instance;

    /// <param name="awayLastMatch">The rival whom the player has just met; null when he only comes back from the formations.</param>
    public void OnGroupVoice(ScriptableCountry? awayLastMatch) => StartRoutine(Cup.Stage switch
    {
        _ when awayLastMatch == null => WaitAndSayNextMatch(2),
        <= cupState.tercerPartido => WonTheLastMatch(),
        cupState.octavos => WaitAndSayNextMatch(3),
        cupState.end => YouWinVoice(),
        _ => IsEliminatedVoiceCuartos(2, awayLastMatch),
    });

    public IEnumerator<Wait> WaitAndPlayIntroSound()
    {
        yield return Wait.Seconds(1);
        EventManager.TriggerEvent(GameEvents.IntCupBegins);
        yield return Wait.RealSeconds(4);
        StartRoutine(WaitAndSayNextMatch(0));
    }

    private IEnumerator<Wait> WonTheLastMatch()
    {
        yield return Wait.RealSeconds(1.5f);
        if (Cup.lastWinner is { } winner)
        {
            yield return Say(winner.audios);
            yield return Say(WonTheLastMatchClips);
        }

        StartRoutine(WaitAndSayNextMatch(0));
    }

    private IEnumerator<Wait> IsEliminatedVoiceCuartos(float seconds, ScriptableCountry beaten)
    {
        yield return Wait.RealSeconds(seconds);
        yield return Say(beaten.audios);
        yield return Say(isEliminatedClips);
        StartRoutine(WaitAndSayNextMatch(0));
    }

    private static IEnumerator<Wait> WaitAndSayNextMatch(float seconds)
    {
        yield return Wait.Seconds(seconds);
        UISoundManager.Instance.PlayFx("voiceNextMatch");
        yield return Wait.Seconds(1.5f);
        Say(Cup.Player.country.audios);
        yield return Wait.Seconds(2);
        UISoundManager.Instance.PlayFx("vs" + Chance.Show.Int(1, 4));
        yield return Wait.Seconds(1.2f);
        Say(matchData.Instance.awayTeam.country!.audios);
    }

    private IEnumerator<Wait> YouWinVoice()
    {
        yield return Say(Cup.Player.country.audios);
        Say(youWinClips);
    }

    /// <summary>Plays a random one of the clips.</summary>
    /// <returns>A wait as long as the clip.</returns>
    private static Wait Say(IReadOnlyList<SoundClip> clips)
    {
        var clip = clips[Chance.Show.Int(0, clips.Count)];
        UISoundManager.Instance.PlaySoundClip(clip);
        return Wait.RealSeconds(clip.Length);
    }
}
