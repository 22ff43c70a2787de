namespace Sevens.Economy;

/// <summary>Delivers what had to wait for a menu screen: the pop-up chosen after a match, and purchases that completed while nobody waited.</summary>
public sealed class WaitingOffer : Component, IUIStart
{
    private static readonly GameSlot<string?> popUp = new();

    /// <summary>The last screen with <see cref="DelaysOffers"/>. An offer waits until the player has left it.</summary>
    private string newsScreen = "";

    /// <summary>
    /// Opens on the first screen after the result that has no other pop-up, no <see cref="DelaysOffers"/> and no results or experience of challenges
    /// to show. It outlives a scene change.
    /// </summary>
    public static string? PopUp { get => popUp.Value; set => popUp.Value = value; }

    public void OnMenuReady() => TavrelBack.Instance.UnclaimedPurchaseHandler ??= Purchases.Grant;

    protected override void OnFrame()
    {
        if (PopUp == null || MenuInput.IsBlocked || LoadMultipleScenes.Current is not { TopPopUp: null } menu)
            return;
        string screen = menu.GetCurrentSceneName();
        if (Scenes.Find<DelaysOffers>() != null)
            newsScreen = screen;
        if (screen == newsScreen || screen == nameof(ScreensUIID.screen_vs_result) || Scenes.Find<ChallengeManager>() is { HasNews: true })
            return;
        string name = PopUp;
        PopUp = null;
        menu.OpenPopUp(name);
    }
}
