namespace Sevens.DevTools;

/// <summary>The panel of one tab of the test console.</summary>
public sealed class UIMenu : Component
{
    public enum MenuID { Start, PlayerLogin, PlayerData, Multiplayer, Facebook, FacebookError, GameData, Notifications, IAPs, ADS, Fenrimo, Analytics }

    public MenuID menuId;

    public void SetActive(bool active) => Object.Active = active;
}
