namespace Sevens.Economy;

/// <summary>The surprise: shows a randomly drawn kind of gift, which an advert unlocks. Energy is drawn only if all of it fits.</summary>
public sealed partial class SurpriseHandler : Component
{
    /// <summary>Coins, bills, energy.</summary>
    public enum SelectedType { soft, hard, energy }

    public string ResourcesUrlSettings = SurpriseCustomization.List;
    public SceneObject objectSoft = null!, objectHard = null!, objectEnergy = null!;
    public int minSoft, maxSoft, minHard, maxHard, minEnergy, maxEnergy;

    /// <summary>The amount last drawn.</summary>
    public int reward;

    public SelectedType selected;

    protected override void OnEnabled()
    {
        var gifts = UtilsTools.ReadItems<SurpriseCustomization>(ResourcesUrlSettings)[0];
        minSoft = gifts.SoftMin;
        maxSoft = gifts.SoftMax;
        minHard = gifts.HardMin;
        maxHard = gifts.HardMax;
        minEnergy = gifts.EnergyMin;
        maxEnergy = gifts.EnergyMax;
        selected = (SelectedType)Chance.Int(0, PlayerSaveData.Instance.HasRoomForEnergy(maxEnergy) ? 3 : 2);
        objectSoft.Active = selected == SelectedType.soft;
        objectHard.Active = selected == SelectedType.hard;
        objectEnergy.Active = selected == SelectedType.energy;
    }

    /// <summary>The pop-up closes at once, so a skipped advert loses the surprise.</summary>
    public void OnClick()
    {
        string kind = selected switch { SelectedType.soft => "sc", SelectedType.hard => "hc", _ => "energy" };
        if (RewardedAdvert.Show("surprise popup", kind, GiveReward))
            LoadMultipleScenes.Current?.ClosePopUp();
    }

    public void GiveReward()
    {
        DrawAmount();
        LoadMultipleScenes.Current?.ClosePopUp();
        LoadMultipleScenes.Current?.OpenPopUp(PopUpUIID.popupSurpriseReward)?.GetBelow<SurpriseRewardHandler>()?.setVariables(reward, selected);
    }

    private void DrawAmount()
    {
        var (least, most) = selected switch { SelectedType.soft => (minSoft, maxSoft), SelectedType.hard => (minHard, maxHard), _ => (minEnergy, maxEnergy) };
        reward = Chance.Int(least, most + 1);
    }
}
