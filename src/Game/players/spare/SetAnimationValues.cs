namespace Sevens.Players;

/// <summary>Turns two menu footballers to face the camera, for a button to call.</summary>
public sealed class SetAnimationValues : Component
{
    public InstantiateTPose gamePlayer1 = null!;
    public InstantiateTPose gamePlayer2 = null!;

    public void MakeChanges()
    {
        gamePlayer1.Object.GetBelow<Animator>()!.FadeTo("Standing Frente");
        gamePlayer2.Object.GetBelow<Animator>()!.FadeTo("Standing Frente");
    }
}
