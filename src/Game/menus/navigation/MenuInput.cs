namespace Sevens.Menus;

/// <summary>Decides which object may react to a menu input.</summary>
public static class MenuInput
{
    /// <summary>A curtain or a screen change is running.</summary>
    public static bool IsBlocked => transitionVideoManager.Instance.playing || LoadMultipleScenes.Current is { IsChanging: true };

    /// <summary>Whether the object is in the top pop-up or, with no pop-up open, on the screen; and nothing blocks the input.</summary>
    public static bool Reaches(SceneObject it) =>
        !IsBlocked && CanvasGroup.Allows(it) && it.GetAbove<PopUpSelectButtonHandler>() == PopUpSelectButtonHandler.Top;

    /// <summary>True if anybody pressed the action in this frame and it reaches this object. The press is consumed.</summary>
    public static bool Take(string action, SceneObject it)
    {
        if (!controllersManager.Anybody(action) || !Reaches(it))
            return false;
        Controls.LetGo();
        Sound(action);
        return true;
    }

    /// <summary>Gives a press of this input action its usual sound, unless what it does has one of its own.</summary>
    public static void Sound(string action) => UISoundManager.Instance.SoundPress(action switch
    {
        "Back" => GameEvents.UICancel,
        "Previous" => GameEvents.UIPrevTab,
        "Next" => GameEvents.UINextTab,
        "UIUp" or "UIDown" or "UILeft" or "UIRight" or "PageUp" or "PageDown" => GameEvents.MoveSelection,
        _ => GameEvents.TapButton,
    });
}
