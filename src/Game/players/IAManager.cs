namespace Sevens.Players;

/// <summary>
/// Gives out the few roles that need a view of the whole pitch: who presses the carrier, who supports him,
/// who runs at a loose ball.
/// </summary>
public class IAManager : Component
{
    private static readonly GameSlot<IAManager?> instance = new();

    public SimpleGameManager manager = null!;

    /// <summary>How far across the pitch a presser may come from.</summary>
    public float zChaseDistanse = 20;

    /// <summary>Seconds between two decisions.</summary>
    public float doubleCheckTime = 1;

    // Ends of the two search windows among all men, the foremost first.
    public int firstIndex = 1;
    public int lastIndex = 6;

    /// <summary>The side that touched the ball last, and the other.</summary>
    public int currentTeamPosesion;

    public int currentTeamDefending;

    /// <summary>Who was last sent to press.</summary>
    public GamePlayer? chaser;

    public bool active = true;

    protected Ball ball = null!;
    protected Action? currentBehavior;

    /// <summary>None outside a match.</summary>
    public static IAManager Instance => instance.Value!;

    protected override void OnCreated() => instance.Value = this;

    protected override void OnFirstFrame() { }

    protected override void OnFrame() { }

    /// <summary>Somebody of that side has the ball.</summary>
    public void GoDribbling(int team) { }

    public void GoBallLoose() { }

    public void UpdateTeamPosetion(int team)
    {
        currentTeamPosesion = team;
        currentTeamDefending = 1 - team;
    }
}
