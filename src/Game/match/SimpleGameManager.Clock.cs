namespace Sevens.Match;

// The match clock. It counts match seconds: 2700 is 45:00, whatever the real length of a half.
public sealed partial class SimpleGameManager
{
    public const float REAL_TOTAL_TIME = 2700;

    /// <summary>If set, league and cup matches use <c>totalTimeSeasson</c> and ignore the duration setting.</summary>
    [Tuned] public bool customTime;

    /// <summary>Length of a half in seconds of game time: league and cup, all other modes, tutorial.</summary>
    public float totalTimeSeasson = 120;

    public float totalTimeChallenge = 60;
    public float totalTimeTutorial = 60;

    /// <summary>Ends of the periods in match seconds.</summary>
    public int[] endTime = [2700, 5400, 6300, 7200];

    /// <summary>Time scale of open play.</summary>
    public float initialTimeScale = 1.3f;

    /// <summary>HUD labels for first half, second half and added time; the last has the minutes below it.</summary>
    public Transform tiempos = null!;

    /// <summary>Match seconds per second of game time.</summary>
    public float timeMultiplier;

    public float gameTime;

    /// <summary>Seconds for which an attack has delayed the end of the half.</summary>
    public float lastAttack;

    public bool isSecondTime;
    public bool isExtraTime;

    /// <summary>Added time has begun.</summary>
    public bool timeadd;

    public float aditionalTime;
    public bool inFirstAditionalTime;
    public bool inSecondAditionalTime;

    public void ResetGameTime() => gameTime = 0;

    public float GetRealTotalTime(int period) => aditionalTime + endTime[period];

    /// <summary>Adds a random 1 to 8 minutes and shows them on the HUD.</summary>
    public void AdditionalTime()
    {
        int minutes = Chance.Int(1, 9);
        aditionalTime = minutes * 60;
        isExtraTime = true;
        timeadd = true;
        lastAttack = 0; // it was not the last one
        var mark = tiempos.ChildAt(2);
        mark.Object.Active = true;
        mark.Object.GetBelow<Label>()!.Text = $"+ {minutes} '";
    }
}
