/*
 * Leads from the result screen to another scene and counts up the won coins. GotoWCup chooses the
 * scene and hands goToScene to the transition as a callback. getCoins and getCoinsSound are
 * separate routines that share tempCoins: the first counts it down, the second only reads it.
 */
namespace Sevens.Match;

// The way to the Nations Cup, the buttons and the coin count-up of an older result screen.
public partial class GameManagerState_End
{
    public Animator? animatorMoneditas;

    public void GotoWCup()
    {
        nextScreen = "WorldCup Menu";
        transitionVideoManager.Instance.PlayTransition(
            goToScene, destroy, null, numLoops: 5, showProgressBar: true, showInstructions: true, waitSeconds: 1);
    }

    public void goToScene() => Scenes.Load(nextScreen);

    public void OnRematchPressed(endGameUI endScreen)
    {
        // Without an action the press does nothing, and both buttons stay.
        if (endScreen.continueAction == null)
            return;
        endScreen.continueAction();
        endScreen.buttonContinue.Object.Active = false;
        endScreen.buttonEnd.Object.Active = false;
    }

    public void OnGoToMenuPressed() { }

    public void CheckPS4Achievements() => Log.Info("TROPHY DBG WINS: " + PrefsContainer.Instance.GetInt("Score_Win", 0));

    public IEnumerator<Wait> getCoins(menumessage panel)
    {
        int before = PlayerSaveData.Instance.coins;
        PlayerSaveData.Instance.Save();
        yield return Wait.NextFrame;
        animatorMoneditas!.SetBool("animating", true);
        // With before at 100 and both totalCoins and tempCoins at 30, the first step shows 29 and
        // 101, the last 0 and 130.
        while (tempCoins >= 1)
        {
            yield return Wait.PhysicsStep;
            tempCoins--;
            panel.setSecondText(tempCoins.ToString());
            panel.setText((before + totalCoins - tempCoins).ToString());
        }

        animatorMoneditas.SetBool("animating", false);
        animatorMoneditas.Object.Active = false;
    }

    public IEnumerator<Wait> getCoinsSound()
    {
        yield return Wait.RealSeconds(1);
        // Falls silent only when tempCoins drops below 1, which getCoins brings about.
        while (tempCoins >= 1)
        {
            EventManager.TriggerEvent(GameEvents.CoinsWin);
            yield return Wait.RealSeconds(0.25f);
        }
    }
}
