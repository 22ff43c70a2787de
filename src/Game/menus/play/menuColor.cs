namespace Sevens.Menus;

/// <summary>Tints the menu's ground by the game mode while the page "Play" is shown.</summary>
public sealed class menuColor : Component
{
    /// <summary>A mode without a colour gets the screen's own.</summary>
    public Dictionary<matchData.GameMode, Color> Colors = [];

    private Color? Wanted => Colors.TryGetValue(matchData.Instance.gameMode, out var color) ? color : null;

    public void UpgradeColorDirectly() => ScreenGround.Tint(Wanted, atOnce: true);

    public void UpgradeColorSmoothly() => ScreenGround.Tint(Wanted);

    protected override void OnDisabled() => ScreenGround.Tint(null);
}
