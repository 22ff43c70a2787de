namespace Sevens.Presentation;

// The crowd: it murmurs and sings by turns, cheers attacks, answers goals, and makes room for the commentator.
public partial class GameSoundManager
{
    /// <summary>Metres from the goal line.</summary>
    private const float CloseToGoal = 30;

    /// <summary>Real seconds in which one crowd becomes the other.</summary>
    private const float CrowdChangeTime = 1.5f;

    /// <summary>How much of it is left while somebody speaks, and the real seconds in which it goes from silence to full.</summary>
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

    /// <summary>The crowd. What it does once, it does on sources of the effects.</summary>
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
            ambientDelayTime = 0; // so it is there at once when sound is switched on again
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
        ambientSound.Presence = room * MathF.Sqrt(arrival); // noise adds up by its squares
        leavingCrowd.Presence = room * MathF.Sqrt(1 - arrival);
        if (arrival == 1)
            leavingCrowd.Stop();

        // Cries give way less: the roar for a goal must not wait until the goal is told.
        float roomForCries = MathF.Sqrt(room);
        foreach (var source in pool.Sources)
            source.Presence = source.Clip != null && source.Clip.Name.StartsWith(CrowdFolder, StringComparison.Ordinal) ? roomForCries : 1;
    }
}
