namespace Sevens.Tutorial;

/// <summary>Asks with two cards whether the player wants the easy controls (few buttons) or the normal ones (all buttons), and saves the answer.</summary>
public class GameManagerState_ChooseControlls : GameManagerState
{
    /// <summary>
    /// Game seconds until a card can be chosen. The curtain opens after half of them: a player who mashes through the coach's texts
    /// sees the cards before he chooses one.
    /// </summary>
    private const float CardsDelay = 1.2f;

    // The cards. Their animators have the states "in" and "out".
    public Animator buttonNormal = null!;
    public Animator buttonEasy = null!;

    /// <summary>The screen around the cards.</summary>
    public ScreenLayout screen = null!;

    public CanvasGroup cards = null!;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        TutorialManager.instance.pause.activePause = false; // the focus manager rests while a match can be paused
        screen.First = (PlayerSaveData.Instance.easyController ? buttonEasy : buttonNormal).Object.Get<Button>();
        cards.Interactable = false;
        CallLater(1 / Fade.Instance.Speed, Show); // when the curtain has closed over the coach
        CallLater(CardsDelay, () => cards.Interactable = true);
    }

    private void Show()
    {
        screen.Object.Active = true;
        AnimateCards("in");
    }

    public override void Leave()
    {
        base.Leave();
        CancelCalls();
        screen.Object.Active = false;
    }

    protected override void OnFrame()
    {
        if (Controls.Player(0).Pressed("Back"))
            TutorialManager.instance.AskToLeave(this);
    }

    public void UseNormalControlls() => Use(easy: false, "controls_pro");

    public void UseEasyControlls() => Use(easy: true, "controls_easy");

    private void Use(bool easy, string step)
    {
        game.easyMobileControllers = PlayerSaveData.Instance.easyController = easy;
        PlayerSaveData.Instance.Save();
        TutorialManager.TrackTutorialProgress(step, onlyInFTUE: true);
        Continue();
    }

    private void Continue()
    {
        AnimateCards("out");
        game.SetState<GameManagerState_TutorialTalk>(null);
    }

    private void AnimateCards(string state)
    {
        buttonNormal.FadeTo(state);
        buttonEasy.FadeTo(state);
    }
}
