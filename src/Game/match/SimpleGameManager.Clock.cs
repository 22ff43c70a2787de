namespace Sevens.Match;

// The match clock counts match seconds: 2700 are 45:00, however long a half lasts on the wall.
public sealed partial class SimpleGameManager
{
    public const float REAL_TOTAL_TIME = 2700;

    /// <summary>The length of league and cup matches does not follow the chosen one.</summary>
    [Tuned] public bool customTime;

    /// <summary>Seconds of game time for a half: league and cup, everything else, the lesson.</summary>
    public float totalTimeSeasson = 120;

    public float totalTimeChallenge = 60;
    public float totalTimeTutorial = 60;

    /// <summary>Ends of the periods in match seconds.</summary>
    public int[] endTime = [2700, 5400, 6300, 7200];

    /// <summary>Time scale of open play.</summary>
    public float initialTimeScale = 1.3f;

    /// <summary>Marks for first half, second half and added time; the last has a text below it.</summary>
    public Transform tiempos = null!;

    /// <summary>Match seconds that go by in a second of game time.</summary>
    public float timeMultiplier;

    public float gameTime;
    public bool isSecondTime;
    public bool isExtraTime;

    /// <summary>Added time has been drawn.</summary>
    public bool timeadd;

    public float aditionalTime;
    public bool inFirstAditionalTime;
    public bool inSecondAditionalTime;

    public void ResetGameTime() => gameTime = 0;

    public float GetRealTotalTime(int period) => aditionalTime + endTime[period];

    /// <summary>Draws one to eight minutes of added time and shows them.</summary>
    public void AdditionalTime()
    {
        int minutes = Chance.Int(1, 9);
        aditionalTime = minutes * 60;
        isExtraTime = true;
        timeadd = true;
        var mark = tiempos.ChildAt(2);
        mark.Object.Active = true;
        mark.ChildAt(0).Object.Get<Label>()!.Text = $"+ {minutes} '";
    }
}
