namespace Sevens.Presentation;

/// <summary>
/// Tells a person who takes a penalty what to press as soon as it counts, and marks on the goal where he is aiming. Against another person
/// there is no mark: the goalkeeper sees the same screen.
/// </summary>
public sealed class PenaltyPrompt : Component
{
    private const float HeightOfAim = 2;

    /// <summary>The panel with the hint and the power bar. It is faded, never deactivated: the kick finds the bar by its tag.</summary>
    public CanvasGroup panel = null!;

    public Label hint = null!;

    /// <summary>The target mark, first child of the object tagged "penaltyIndicator".</summary>
    public SceneObject aim = null!;

    protected override void OnFrame()
    {
        var kicker = FindKicker();
        panel.Alpha = kicker?.CurrentState is GamePlayerState_LooseBallPenalty or GamePlayerState_PenaltyKick { MayKick: true } ? 1 : 0;
        aim.Active = kicker != null && kicker.manager.IsTeamIA(kicker.otherteam);
        if (kicker == null)
            return;
        hint.Text = ButtonHint.For(kicker.PlayerInput.GetId(), "match/penalty hint", "shot");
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
