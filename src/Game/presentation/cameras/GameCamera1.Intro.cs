/*
 * Runs the opening as coroutines that share introSuperated. IntroSequence holds the close-up until
 * the transition video has ended and startPressed is set, then raises the flag, fades and starts
 * ZoomOut. NameCountries runs beside it and starts no further clip once the flag is up. The
 * tutorial runs ZoomOut alone.
 */
namespace Sevens.Presentation;

// The intro: a close-up of the ball while the commentator names both countries.
public partial class GameCamera1
{
    private IEnumerator<Wait> IntroSequence()
    {
        FieldOfView = IntroView;
        yield return Wait.Seconds(0.1f);
        SetTargetObject(Manager.ball.Transform);
        closeUp = true;
        yield return Wait.NextFrame;
        yield return Wait.Until(static () => !transitionVideoManager.Instance.playing);
        yield return Wait.Until(() => startPressed);

        closeUp = false;
        introSuperated = true;
        var fade = Fade.Instance;
        // Fade is shared, so its speed is kept here and handed to ZoomOut, which restores it when
        // the zoom ends.
        float fadeSpeed = fade.Speed;
        fade.Speed = 1;
        fade.StayCounter = 0;
        fade.Activate(null, startOff: true);
        yield return Wait.Seconds(0.8f);
        StartRoutine(ZoomOut(fadeSpeed));
        yield return Wait.Seconds(0.8f);
        SetTargetObject(Manager.ball.Transform);
    }

    private IEnumerator<Wait> ZoomOut(float fadeSpeed)
    {
        FieldOfView = IntroView;
        yield return Wait.Seconds(1.5f);
        // Each step covers only a share of the rest, as from 15 towards 21 degrees, so the loop
        // stops within 0.1 and the exact value is set afterwards.
        while (MathF.Abs(FieldOfView - matchZoom) > 0.1f)
        {
            ZoomTo(matchZoom, 2);
            yield return Wait.NextFrame;
        }

        FieldOfView = matchZoom;
        Fade.Instance.Speed = fadeSpeed;
    }

    private IEnumerator<Wait> NameCountries()
    {
        yield return Wait.RealSeconds(1);
        yield return Name(matchData.Instance.homeTeam.country!);
        if (!introSuperated)
            GameSoundManager.Instance?.PlayVoiceFx("vs" + Chance.Show.Int(1, 4));
        yield return Wait.RealSeconds(1);
        yield return Name(matchData.Instance.awayTeam.country!);
    }

    /// <returns>A wait as long as the clip, whether it was played or not.</returns>
    private Wait Name(ScriptableCountry country)
    {
        if (country.audios.Count == 0)
            return Wait.NextFrame;
        var name = country.audios[Chance.Show.Int(0, country.audios.Count)];
        if (!introSuperated)
            GameSoundManager.Instance?.PlayVoiceClip(name);
        return Wait.RealSeconds(name.Length);
    }
}
