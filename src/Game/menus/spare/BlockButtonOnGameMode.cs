namespace Sevens.Menus;

/// <summary>Disables the button on its object in one game mode.</summary>
public sealed class BlockButtonOnGameMode : Component
{
    public matchData.GameMode gamemode;

    protected override void OnEnabled() => Object.Get<Button>()!.Interactable = matchData.Instance.gameMode != gamemode;
}
