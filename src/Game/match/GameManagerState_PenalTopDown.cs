namespace Sevens.Match;

/// <summary>Sets up one kick of the shoot-out and waits for it.</summary>
public class GameManagerState_PenalTopDown : GameManagerState
{
    /// <summary>From the spot to the kicker.</summary>
    public float kickDistanse = 6;

    /// <summary>The side that kicks now; -1 before the first kick.</summary>
    protected int lastTeam = -1;

    /// <summary>How often the kickers have moved on.</summary>
    protected int character;

    /// <summary>For each side the input slot that kicked last.</summary>
    protected int[] lastInputID = [0, 0];

    protected Vector3 startPos;
    protected Transform penaltyPos = null!;
    protected GamePlayer? currentKicker;
    protected GamePlayer? currentGoalie;
    protected GamePlayer player = null!;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();
}
