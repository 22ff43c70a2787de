namespace Sevens.App;

// The pop-up stack. Only the top pop-up takes input; with none open, the screen does.
public sealed partial class LoadMultipleScenes
{
    /// <summary>Names of the open pop-ups; the top one is last.</summary>
    private readonly List<string> popUps = [];

    /// <summary>The name of the top pop-up; null if no pop-up is open.</summary>
    public string? TopPopUp => popUps.Count > 0 ? popUps[^1] : null;

    public SceneObject? OpenPopUp(PopUpUIID name) => OpenPopUp(name.ToString());

    /// <summary>A pop-up that is open already moves to the top.</summary>
    /// <returns>Its container; null if there is no such pop-up.</returns>
    public SceneObject? OpenPopUp(string s)
    {
        TavrelBack.Instance.CrashLog($"== OpenPopUp {s} ==");
        if (!componentContainers.TryGetValue(s, out var container))
            return null;

        bool isFadingOut = container.Active && !popUps.Contains(s);
        if (isFadingOut)
            container.Active = false; // so that its enabled hooks run for this opening too

        popUps.Remove(s);
        popUps.Add(s);
        ArrangePopUps();
        container.Active = true;
        if (popUps.Contains(s)) // its own hooks may have closed it
            Play(s, TransitionUIID.default_enter, static () => { });

        if (PopUp.IsPack(s))
            TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.STARTER_PACK_OPEN, new KvEventParameter(KvAnalytics.PARAM_OPEN_MODE, "automatic"));
        return container;
    }

    /// <summary>Closes the top pop-up. Closing the last one calls <see cref="IUIStart.OnMenuReady"/> again.</summary>
    public void ClosePopUp()
    {
        if (TopPopUp is not { } top)
            return;

        Dismiss(top);
        ArrangePopUps();
        if (popUps.Count == 0 && !IsChanging)
            OnScreenReady();
        EventManager.TriggerEvent(GameEvents.PopUpClosed);
    }

    /// <summary>Puts a pop-up in the place of the top one at once, as if a tab had turned. The screen does not show in between.</summary>
    public void SwapPopUp(PopUpUIID name)
    {
        if (TopPopUp is { } top)
        {
            popUps.Remove(top);
            componentContainers[top].Active = false;
        }

        OpenPopUp(name)?.GetBelow<Animator>()?.FadeTo("shown");
    }

    /// <param name="start">Calls <see cref="IUIStart.OnMenuReady"/> on the screen again.</param>
    public void CloseAllPoPUp(bool start)
    {
        if (popUps.Count > 0)
            EventManager.TriggerEvent(GameEvents.PopUpClosed);
        while (TopPopUp is { } top)
            Dismiss(top);
        ArrangePopUps();
        if (start && !IsChanging)
            OnScreenReady();
    }

    /// <summary>Opens a pop-up with a question, or with an item's card if there is a picture. See <see cref="PopUpYesHandler.UpdateYesValue"/>.</summary>
    public PopUpYesHandler? ConfirmPopUp(
        string popUpName, Action? action, Sprite? picture = null, IconItemHandler.state_type state = IconItemHandler.state_type.none, int background = 0,
        int coins = 0, int coinsIcon = 0, string? itemdescription = null, string? buttonText = null, string? description = null, int imageType = 0)
    {
        var handler = OpenPopUp(popUpName)?.GetBelow<PopUpYesHandler>(hidden: true);
        handler?.UpdateYesValue(action, picture, state, background, coins, coinsIcon, itemdescription, buttonText, description, imageType);
        return handler;
    }

    /// <summary>Asks before the player leaves the game. The texts are translated already.</summary>
    public void AskToLeave(string question, string leaveText, Action leave) =>
        ConfirmPopUp(nameof(PopUpUIID.popupYesNoLeft), leave, buttonText: leaveText, description: question)?.LetTickStay();

    /// <summary>Shows a message with an OK button. The text is translated already.</summary>
    public PopUpYesHandler? Tell(string message, Action? then = null) =>
        ConfirmPopUp(nameof(PopUpUIID.popupOk), then, buttonText: Texts.Get("ok"), description: message);

    /// <summary>Makes the top pop-up interactable or, with none open, the screen. Containers that are fading out take no input.</summary>
    private void ShareInput()
    {
        foreach (var (name, container) in componentContainers)
            container.Get<CanvasGroup>()!.Interactable = popUps.Count > 0 ? name == TopPopUp : !exitList.Contains(name) && !MenuScene.PopUps.Contains(name);
    }

    private void Dismiss(string name)
    {
        popUps.Remove(name);
        Play(name, TransitionUIID.default_leave, () => componentContainers[name].Active = false);
    }

    /// <summary>Gives the input to the top of the stack, and each pop-up its drawing order.</summary>
    private void ArrangePopUps()
    {
        Controls.LetGo(); // the press that opened or closed a pop-up must not act on what has the input now
        ShareInput();
        for (int n = 1; n <= popUps.Count; n++)
        {
            if (componentContainers[popUps[n - 1]].GetBelow<Canvas>(hidden: true) is { } canvas)
            {
                canvas.PlaneDistance = 100 - 10 * n;
                canvas.Order = n + 5;
            }
        }
    }
}
