namespace Sevens.Presentation;

// Ways to play sounds that no match event uses.
public partial class GameSoundManager
{
    private const float FadeStep = 0.05f;
    private const float FadeStepSeconds = 0.1f;

    public void PlayClip(SoundClip clip) => pool.PlayClip(clip);

    public void OnKick(EventData data) => PlayFx("shoot");

    /// <summary>Plays a sound once on top of the crowd.</summary>
    public void PlayOverLappingAmbient(string code)
    {
        if (IsSoundOn && pool.Find(code) is { } sound)
            ambientSound.PlayOnce(sound.audioClip);
    }

    /// <summary>Fades the crowd out, changes it, and fades the new one in.</summary>
    public IEnumerator<Wait> playAmbienteWithFade(string sound)
    {
        if (!IsSoundOn || pool.Need(sound) is not { } crowd)
            yield break;
        ambientDelayTime = ambientSound.Clip?.Length ?? 0;
        while (ambientSound.Volume > 0.01f)
        {
            ambientSound.Volume = MathF.Max(0, ambientSound.Volume - FadeStep);
            yield return Wait.Seconds(FadeStepSeconds);
        }

        playAmbiente(sound);
        ambientSound.Volume = 0;
        while (ambientSound.Volume < crowd.volume - 0.1f)
        {
            ambientSound.Volume += FadeStep;
            yield return Wait.Seconds(FadeStepSeconds);
        }

        ambientSound.Volume = crowd.volume;
    }
}
