namespace Sevens.Economy;

/// <summary>The pack at the edge of the start screen, with the time that its offer has left.</summary>
public sealed class ButtonPack : Component
{
    public Countdown remainingTime = null!;
    public int timeInMinutes;
    public Image picture = null!;
    public buttonPackChecker checker = null!;

    /// <summary>Takes the focus when this button goes away.</summary>
    public Button changeButtton = null!;

    protected override void OnEnabled() => StoreCard.Show(picture, Resources.Load<Sprite>("Icons/" + checker.packID));

    protected override void OnLateFrame() => remainingTime.Show(PlayerSaveData.Instance.starterPackDate, timeInMinutes);

    public void OnClick() => LoadMultipleScenes.Current?.OpenPopUp(PackSettings.PopUpOf(checker.packID));

    public void changeSelected()
    {
        if (Focus.Current?.Object == Object)
            NavigableButttonManager.BeginAt(changeButtton);
    }
}
