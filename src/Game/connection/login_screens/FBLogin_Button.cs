namespace Sevens.Connection;

/// <summary>
/// Shows a sign-in button only to those who are not signed in, and pays the reward for signing in, once for each captain. A press arms
/// the reward; the next of these components that is enabled pays or drops it. The start screen has one without a button for that.
/// </summary>
public sealed class FBLogin_Button : Component
{
    private const GlobalFlags.flagtype Pressed = GlobalFlags.flagtype.fbloginbuttonpressed;

    public Button? button;

    /// <summary>The note that promises the reward.</summary>
    public SceneObject? promise;

    /// <summary>A newcomer is not offered the button before his first counted match.</summary>
    private bool commingFromTutorial;

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    public void OnClick() => GlobalFlags.SetFlag(Pressed, "");

    protected override void OnEnabled()
    {
        commingFromTutorial = FirstRun.IsNewcomer(commingFromTutorial);

        bool isSignedIn = TavrelBack.Instance.IsLoggedInToAppleOrFacebook();
        button?.Object.Active = !isSignedIn && !commingFromTutorial;
        if (isSignedIn && !Record.signInRewarded)
        {
            Record.signInRewarded = true; // also for whoever signed in with an older version, which kept no note
            if (GlobalFlags.CheckFlag(Pressed, ""))
                PayReward();
        }

        promise?.Active = !Record.signInRewarded;
        GlobalFlags.UnSetFlag(Pressed, "");
    }

    private void PayReward()
    {
        Money.GiveBills(ValuesUtility.Instance.billsforFBLogin);
        if (Record.addedHardCoins > 0)
            StartRoutine(delayAndAddHardCoins());
    }

    /// <summary>Animates the bills as soon as the screen's purse is shown. They are saved already.</summary>
    private static IEnumerator<Wait> delayAndAddHardCoins()
    {
        yield return Wait.Until(static () => Money.IsPurseShown);
        EventManager.TriggerEvent(GameEvents.AddHardCoins);
    }
}
