namespace Sevens.Players;

/// <summary>Marks at the other side's corner, from the place he was given.</summary>
public class GamePlayerState_AutoDefense_Corner : GamePlayerState_AutoDefense
{
    /// <summary>Whether he pushes was decided for this corner.</summary>
    protected bool checkAttack;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() => base.OnFrame();
}
