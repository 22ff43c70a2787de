namespace Sevens.Presentation;

/// <summary>Tells a person who takes a penalty what to press, and marks on the goal where he is aiming.</summary>
public sealed class PenaltyPrompt : Component
{
    private const float HeightOfAim = 2;

    /// <summary>The panel with the hint and the power bar. It is faded, never deactivated: the kick finds the bar by its tag.</summary>
    public CanvasGroup panel = null!;

    /// <summary>The target mark, first child of the object tagged "penaltyIndicator".</summary>
    public SceneObject aim = null!;

    protected override void OnFrame()
    {
        var kicker = FindKicker();
        panel.Alpha = kicker == null ? 0 : 1;
        aim.Active = kicker != null;
        if (kicker == null)
            return;
        var swipe = kicker.CurrentState is GamePlayerState_LooseBallPenalty ? kicker.GetShootingDirection() : TouchInputHandler.AimOfStick(kicker);
        aim.Transform.Position = GamePlayerState_Shooting.PenaltyTarget(kicker, swipe) + new Vector3(0, HeightOfAim, 0);
    }

    private static GamePlayer? FindKicker()
    {
        foreach (var person in SimpleGameManager.Instance.gameInput)
        {
            if (person?.currentPlayer is { CurrentState: GamePlayerState_PenaltyKick or GamePlayerState_LooseBallPenalty } kicker)
                return kicker;
        }

        return null;
    }
}
