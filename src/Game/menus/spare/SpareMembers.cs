namespace Sevens.Menus;

// Single operations that nothing calls, of classes that the game uses.

public static partial class countriesUtilities
{
    /// <summary>The continent's translated name; empty for an unknown number.</summary>
    public static string continentToString(int continent) => Enum.IsDefined((continent)continent) ? Texts.Get(((continent)continent).ToString()) : "";
}

public partial class controllersManager
{
    public bool disconnectedJoy => missing.Count > 0;

    /// <summary>The first person gets the first controller, or else the keyboard.</summary>
    public void prepareForWorldCup()
    {
        if (Controls.Joysticks.Count > 0)
            Controls.Player(0).Assign(Controls.Joysticks[0]);
        else if (Controls.KeyboardConnected)
            Controls.Player(0).HasKeyboard = true;
    }
}

public sealed partial class NavigableButttonManager
{
    /// <summary>Puts the focus on the first control of the top pop-up or the screen.</summary>
    public void OnChargedMenu(EventData? data)
    {
        Focus.OwnNavigation = false;
        FindAndSelect(First(), "none", 0);
    }

    /// <summary>Resets the focus as soon as the focused control is hidden.</summary>
    public void UnSelect(EventData? data) => StartRoutine(DesSelecting(() => OnChargedMenu(null)));

    internal static IEnumerator<Wait> DesSelecting(Action choose)
    {
        yield return Wait.Until(static () => Focus.Current is not { Object.Shown: true });
        choose();
    }
}

public sealed partial class SelectOnLoad
{
    /// <summary>Takes the focus, unless a pop-up is open.</summary>
    public void OnChargedMenu(EventData? data)
    {
        if (PopUpSelectButtonHandler.Top == null)
            NavigableButttonManager.BeginAt(Object.Get<Selectable>());
    }

    /// <summary>Takes the focus as soon as the focused control is hidden.</summary>
    public void UnSelect(EventData? data) => StartRoutine(NavigableButttonManager.DesSelecting(() => OnChargedMenu(null)));
}

public sealed partial class NavigateSelectable
{
    public void eraseLeft() => lefts.Clear();

    public void eraseRight() => rights.Clear();

    public void eraseUp() => ups.Clear();

    public void eraseDown() => downs.Clear();
}

public sealed partial class PopUp
{
    public void CloseAllPopUp() => LoadMultipleScenes.Current?.CloseAllPoPUp(start: true);
}

public sealed partial class playerSelectMenu
{
    public bool CheckInHome() => AnybodyOn(matchData.playerTeam.home);

    public bool CheckInAway() => AnybodyOn(matchData.playerTeam.away);

    private bool AnybodyOn(matchData.playerTeam side) => joysticks.Any(lane => lane.Side == side && controllersManager.HasDevice(lane.seat));
}

public partial class menumessage
{
    public void setText(string message) => text.Text = message;

    public void setSecondText(string message) => text2.Text = message;
}
