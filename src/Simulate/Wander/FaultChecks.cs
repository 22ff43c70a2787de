namespace Sevens.Simulate;

/// <summary>Invariants checked after every press. Logged errors and missing texts are caught by the session.</summary>
public sealed class FaultChecks(WanderSession session)
{
    /// <summary>Seconds for which a menu may have no focus, as while a panel fades in.</summary>
    private const float FocusPatience = 3;

    private static readonly string[] buttonPieces = ["button", "button_main", "button_small", "button_small_main"];

    private static bool LacksFocus =>
        !Game.Current.Quitting && LoadMultipleScenes.Current != null && !MenuInput.IsBlocked && Focus.Current is not { IsUsable: true }
        && !WanderSession.Shown<ReadsDevices>().Exists(static panel => MenuInput.Reaches(panel.Object));

    public void Run()
    {
        CheckFocus();
        if (Game.Current.Quitting)
            return;
        CheckBalances();
        if (!Controls.InPlay)
            CheckTargets();
    }

    private void CheckFocus()
    {
        for (float waited = 0; LacksFocus; waited += Time.Step)
        {
            if (waited > FocusPatience)
            {
                session.Fault($"Nothing has the focus on {WanderSession.Place}.");
                return;
            }

            session.Steps(1);
        }
    }

    private void CheckBalances()
    {
        var save = PlayerSaveData.Instance;
        (string Name, float Amount)[] balances =
            [("coins", save.coins), ("pending coins", save.addedCoins), ("bills", save.hardCoins), ("energy", save.energy), ("drinks", save.energyDrinks.Values.DefaultIfEmpty().Min())];
        foreach (var (name, _) in balances.Where(static balance => balance.Amount < 0))
            session.Fault($"The balance of {name} is negative.");
    }

    private void CheckTargets()
    {
        var suspects = WanderSession.Shown<Button>().FindAll(LacksTarget);
        if (suspects.Count > 0)
            session.Steps(2); // some screens wire their buttons in their first frame
        foreach (var button in suspects.Where(LacksTarget))
            session.Fault($"The button \"{button.Object.Name}\" has no target.");
    }

    private static bool LacksTarget(Button button) => button.IsUsable && !HasTarget(button);

    /// <summary>Rows and cards may only be there to take the focus; what looks like a button must do something.</summary>
    private static bool HasTarget(Button button)
    {
        if (button.Object.Get<GoToScreenUI>() is { gotoScreen: not "" } change && !Enum.TryParse<ScreensUIID>(change.gotoScreen, out _))
            return false;
        if (button.Object.Get<PopUp>() is { openPopUp.Length: > 0 } opener && !Scenes.IsRegistered(opener.openPopUp))
            return false;
        return !button.Clicked.IsEmpty || button.Object.Get<ChoiceRow>() != null || !buttonPieces.Any(piece => button.Look == Style.Look(piece));
    }
}
