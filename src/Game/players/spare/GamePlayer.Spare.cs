namespace Sevens.Players;

// Operations of a footballer that no state uses.
public partial class GamePlayer
{
    public bool HasAnimDemo => animationDemo != null;

    /// <summary>Joins a side but attacks the other side's goal; <see cref="courtSide"/> and <see cref="otherteam"/> stay.</summary>
    public void SetTeamCrossed(int t)
    {
        team = t;
        SetTeamGoals(t == 0 ? 1 : 0, 0);
    }

    /// <summary>Squared length of the stick's deflection.</summary>
    public float GetControlsMagnitude() => GetControlsVec().LengthSquared();

    public void enableSlideTackleCollider(bool on)
    {
        tackleSlideCollider.Active = on;
        damageColliders.Active = !on;
    }

    public void SetPreviusState(FSMData? data) => stateMachine.SetPreviousState(data);
}
