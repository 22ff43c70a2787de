namespace Sevens.Menus;

/// <summary>Shows the player's name; "Captain" while no player is logged in.</summary>
public sealed class DisplayName : Component
{
    public Label displayText = null!;

    /// <summary>The display name of the backend's player, or his user name if that is empty.</summary>
    public static string OfPlayer =>
        TavrelBack.Instance.CurrentPlayer is { } player ? player.displayName != "" ? player.displayName : player.username : Texts.Get("menu/captain");

    protected override void OnEnabled()
    {
        displayText.IsPlain = true;
        displayText.Text = OfPlayer;
    }

    // Polls the name, which changes with log-in, renaming or the language.
    protected override void OnLateFrame()
    {
        if (displayText.Text != OfPlayer)
            displayText.Text = OfPlayer;
    }
}
