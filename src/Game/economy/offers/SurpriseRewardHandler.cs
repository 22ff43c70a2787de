/*
 * Holds one surprise's kind and amount from setVariables until OnClick pays them through Give and
 * closes the pop-up. setVariables has to run first, since a click pays whatever the fields hold.
 */
using static Sevens.Economy.SurpriseHandler;

namespace Sevens.Economy;

/// <summary>Shows what a surprise held, and grants it when the player takes it.</summary>
public sealed class SurpriseRewardHandler : Component
{
    public SelectedType selected;
    public int reward;
    public Label rewardCuantityText = null!;
    public SceneObject objectSoft = null!, objectHard = null!, objectEnergy = null!;

    public void setVariables(int rewardParam, SelectedType selectedParam)
    {
        reward = rewardParam;
        selected = selectedParam;
        rewardCuantityText.Text = $"+{rewardParam}";
        // Each icon is set either way, so a second call also hides the one shown before.
        objectSoft.Active = selected == SelectedType.soft;
        objectHard.Active = selected == SelectedType.hard;
        objectEnergy.Active = selected == SelectedType.energy;
    }

    public void OnClick()
    {
        Give(selected, reward);
        LoadMultipleScenes.Current?.ClosePopUp();
    }

    internal static void Give(SelectedType kind, int amount)
    {
        switch (kind)
        {
            case SelectedType.soft: Money.GiveCoins(amount); break;
            case SelectedType.hard: Money.GiveBills(amount); break;
            // Energy lands here, and so would a kind added later without its own case.
            default: Money.GiveEnergy(amount); break;
        }
    }
}
