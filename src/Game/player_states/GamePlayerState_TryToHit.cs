namespace Sevens.PlayerStates;

/// <summary>Pushes whoever is within reach of his right hand.</summary>
public class GamePlayerState_TryToHit : GamePlayerState
{
    /// <summary>Share of the push after which the hand strikes.</summary>
    public float hitMoment = 0.2f;

    /// <summary>Speed with which the other one flies.</summary>
    public float hitStr = 5;

    /// <summary>Squared reach.</summary>
    public float hitSqrDistance = 5;

    protected bool allreadyHit;
    protected float currentTime;
    protected float animationDuration;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    public override bool CanBeSwitchTo() => false;
}
