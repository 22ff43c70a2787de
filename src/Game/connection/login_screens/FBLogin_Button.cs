namespace Sevens.Connection;

/// <summary>
/// Shows a sign-in button only to those who are not signed in, and pays the reward for signing in. A press arms the reward;
/// the next of these components that is enabled pays or drops it. The start screen has one without a button for that.
/// </summary>
public sealed class FBLogin_Button : Component
{
    private const GlobalFlags.flagtype Pressed = GlobalFlags.flagtype.fbloginbuttonpressed;

    public Button? button;

    /// <summary>A newcomer is not offered the button before his first counted match.</summary>
    private bool commingFromTutorial;

    public void OnClick() => GlobalFlags.SetFlag(Pressed, "");

    protected override void OnEnabled()
    {
        commingFromTutorial = FirstRun.IsNewcomer(commingFromTutorial);

        bool isSignedIn = TavrelBack.Instance.IsLoggedInToAppleOrFacebook();
        button?.Object.Active = !isSignedIn && !commingFromTutorial;
        if (isSignedIn && GlobalFlags.CheckFlag(Pressed, ""))
        {
            Money.GiveBills(ValuesUtility.Instance.billsforFBLogin);
            if (PlayerSaveData.Instance.addedHardCoins > 0)
                StartRoutine(delayAndAddHardCoins());
        }

        GlobalFlags.UnSetFlag(Pressed, "");
    }

    /// <summary>Animates the bills as soon as the screen's purse is shown. They are saved already.</summary>
    private static IEnumerator<Wait> delayAndAddHardCoins()
    {
        yield return Wait.Until(static () => Money.IsPurseShown);
        EventManager.TriggerEvent(GameEvents.AddHardCoins);
    }
}
