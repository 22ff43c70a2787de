namespace Sevens.Presentation;

// Crowd ambience: cross-fades between murmur and chants, reacts to attacks and goals, and ducks under the commentator.
public partial class GameSoundManager
{
    /// <summary>Metres from the goal line within which an attack excites the crowd.</summary>
    private const float CloseToGoal = 30;

    /// <summary>Cross-fade between two crowd loops, in real seconds.</summary>
    private const float CrowdChangeTime = 1.5f;

    /// <summary>Ducking: the crowd's volume factor during speech, and the real seconds for a full volume ramp.</summary>
    private const float RoomForVoice = 0.4f;

    private const float RoomTime = 0.5f;

    private const string CrowdFolder = "Sound/crowd/";

    private SoundSource leavingCrowd = null!;
    private float arrival = 1;
    private float room = 1;

    private float sinceCrowdChange;
    private float ambientDelayTime;

    /// <summary>Seconds that the cheer for an attack still lasts.</summary>
    private float cheerLeft;

    private bool AreCloseToGoal;
    private bool AreGoaled;
    private int goalTeam;

    /// <summary>The looping crowd source. One-off cheers play on the effects pool.</summary>
    public SoundSource ambientSound { get; private set; } = null!;

    public void playAmbiente(string code)
    {
        if (!IsSoundOn || pool.Need(code) is not { } crowd)
            return;
        (ambientSound, leavingCrowd) = (leavingCrowd, ambientSound);
        arrival = 0;
        crowd.PlayOn(ambientSound);
        ambientDelayTime = ambientSound.Clip!.Length;
    }

    private void ChangeCrowd()
    {
        if (!IsSoundOn)
        {
            ambientDelayTime = 0; // so that the crowd starts at once when sound is switched on
            return;
        }

        sinceCrowdChange += Time.RealDelta;
        cheerLeft -= Time.Delta;
        if (AreCloseToGoal && cheerLeft <= 0 && Chance.Show.Int(0, 3) == 0)
        {
            PlayFx("ambienteAtacando");
            cheerLeft = pool.Find("ambienteAtacando")?.audioClip.Length ?? 0;
        }

        if (sinceCrowdChange <= ambientDelayTime)
            return;
        if (AreGoaled)
            AnswerGoal();
        sinceCrowdChange = 0;
        playAmbiente(Chance.Show.Int(0, 4) == 0 ? "oleole" : "ambiente");
    }

    private void AnswerGoal()
    {
        AreGoaled = false;
        if (!Match.isSecondTime)
            PlayFx("ambienteAtacando");
        else if (goalTeam == 1)
            StartRoutine(PlayFxWithFade("ambienteMurmurando", 3));
    }

    private void MixCrowd()
    {
        float change = Time.RealDelta / RoomTime;
        room = Math.Clamp(voiceAudioSource.IsPlaying ? room - 2 * change : room + change, RoomForVoice, 1);

        arrival = Math.Min(1, arrival + Time.RealDelta / CrowdChangeTime);
        ambientSound.Presence = room * MathF.Sqrt(arrival); // equal-power cross-fade
        leavingCrowd.Presence = room * MathF.Sqrt(1 - arrival);
        if (arrival == 1)
            leavingCrowd.Stop();

        // One-off cheers are ducked less, so that the goal roar is heard under the commentary.
        float roomForCries = MathF.Sqrt(room);
        foreach (var source in pool.Sources)
            source.Presence = source.Clip != null && source.Clip.Name.StartsWith(CrowdFolder, StringComparison.Ordinal) ? roomForCries : 1;
    }
}
