namespace Sevens.Match;

/// <summary>
/// Counts passes, shots and tackles for the result screens, fills the charge meters of the HUD,
/// and notices when the crowd has a reason to react.
/// </summary>
public class GameStats : Component
{
    private static readonly GameSlot<GameStats?> instance = new();

    // Counters have one entry for each club, meters one for each side of the pitch.
    public int[] Shots = new int[2];
    public int[] Passes = new int[2];
    public int[] Tackles = new int[2];
    public int[] Corners = new int[2];
    public int[] Centers = new int[2];
    public int[] Headers = new int[2];
    public int[] Pushes = new int[2];
    public int[] Penaltys = new int[2];
    public int[] Jumps = new int[2];

    public int MaxFoulsforPowerupTackle = 3;
    public int MaxToSuperShoot = 4;

    /// <summary>Seconds of running that fill a meter.</summary>
    public float RunningLimitTime;

    /// <summary>For men of a side without people.</summary>
    public float iaRunMultiplier = 2;

    public float OneGoalDiffMultiplier = 1.2f;
    public float TwoGoalDiffMultiplier = 1.5f;
    public float ThreeGoalDiffMultiplier = 1.75f;
    public float MoreGoalDiffMultiplier = 2;

    public Image[] RunningBar = [];
    public Label[] RunningPercentage = [];
    public RectTransform[] RunningContainer = [];
    public RectTransform[] RunningContainerIn = [];
    public Label[] TimeCounterText = [];
    public Label[] FoulsForPwUpTackleText = [];
    public Label[] FoulsForPwUpTacleMaxText = [];
    public Label[] toSuperShootText = [];
    public Label[] toSuperShootMaxText = [];

    protected float[] FoulsforPwupTaclke = new float[2];
    protected float[] toSuperShoot = new float[2];
    protected float[] RunningTime = new float[2];
    protected Human?[] Runner = new Human?[2];

    /// <summary>A pass of that side is under way.</summary>
    protected bool passed;

    protected int team;

    /// <summary>Goals in a row at the same end.</summary>
    protected int HatTrickGoals;

    protected int HatTrickTeam;

    /// <summary>Saves in a row by the same side.</summary>
    protected int goalkeeperImpossible;

    protected int goalkeeperImpossibleTeam;
    protected bool HurryUpVoicePlayed;

    public static GameStats Instance => instance.Value!;

    protected override void OnFirstFrame() => instance.Value = this;

    protected override void OnEnabled() { }

    protected override void OnDisabled() { }

    protected override void OnFrame() { }

    /// <summary>Who trails charges faster.</summary>
    protected float goalsMultiplier(GamePlayer player, int side) => 1;

    protected void OnWelcome(EventData data) { }

    protected void OnPass(EventData data) { }

    protected void OnPlayerTouch(EventData data) { }

    protected void OnGoalkeeperSave(EventData data) { }

    protected void OnShoot(EventData data) { }

    protected void OnSlideTackle(EventData data) { }

    protected void OnGoal(EventData data) { }

    protected void OnCorner(EventData data) { }

    protected void OnRun(EventData data) { }

    protected void OnPushHit(EventData data) { }

    protected void OnFirstTimeEnd(EventData data) { }

    protected void OnMiniTackle(EventData data) { }

    protected void OnCenter(EventData data) { }

    protected void OnPlayerHeader(EventData data) { }

    protected void OnJump(EventData data) { }

    protected void OnTime(EventData data) { }

    // ---- power-ups as a reward

    public void RunPowerUpSpeed(int side) { }

    public void RunPowerUpTackle(GamePlayer player, int side) { }

    public void RunPowerUpShoot(GamePlayer player, int side) { }

    public void EndPowerUpShoot(GamePlayer player, int side) { }
}
