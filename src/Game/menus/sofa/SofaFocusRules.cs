namespace Sevens.Menus;

/// <summary>The focus manager's rules on the two sofa screens, where several people press at once. They do not hold in a pop-up.</summary>
internal static class SofaFocusRules
{
    /// <summary>Whether this seat's "Select" presses the focused button.</summary>
    public static bool MayPress(int seat)
    {
        if (PopUpSelectButtonHandler.Top != null)
            return true;
        if (Scenes.Find<SelectSidesHandler>() is { } sides)
            return Focus.Current != sides.lockButton && sides.playerOut == seat; // the screen reads "Select" for its "Go on"
        return Scenes.Find<SelectTeamHandler>()?.MayPressFocused(seat) ?? true;
    }

    /// <summary>Whether a move belongs to the screen instead of the focus: it steers a team panel, or moves a plate to a side.</summary>
    public static bool KeepFocus(string word, int seat)
    {
        if (PopUpSelectButtonHandler.Top != null)
            return false;
        return Scenes.Find<SelectTeamHandler>()?.KeepsFocus(seat, word)
            ?? word is "left" or "right" && Scenes.Find<SelectSidesHandler>() is { } sides && Focus.Current == sides.lockButton;
    }
}
