namespace Sevens.App;

/// <summary>
/// Opens the shop or a surprise, at random, the first time in a run that its screen is ready. A first run gets neither, and nobody is led
/// into a closed store.
/// </summary>
public sealed class ShowAtStart : Component, IUIStart
{
    public void OnMenuReady()
    {
        if (GlobalFlags.CheckFlag(GlobalFlags.flagtype.showedSurpriseOrCoins, ""))
            return;
        GlobalFlags.SetFlag(GlobalFlags.flagtype.showedSurpriseOrCoins, "");
        if (matchData.Instance.gameMode == matchData.GameMode.tutorialMatchInitial)
            return;
        if (Chance.Int(0, 2) == 0)
            LoadMultipleScenes.Current?.OpenPopUp(PopUpUIID.popupSurprise);
        else if (Purchases.IsStoreOpen)
            LoadMultipleScenes.Current?.OpenPopUp(PopUpUIID.popupMoreCoins);
    }
}
