namespace Sevens.Menus;

/// <summary>After a sofa match the home side gets the player's own country, kit and formation back.</summary>
public class ResetCountry : Component
{
    public void OnClick()
    {
        var settings = matchData.Instance;
        if (settings.gameMode != matchData.GameMode.local)
            return;
        settings.homeTeam.country = settings.previousCountry ?? PlayerSaveData.Instance.GetCountry();
        OwnTeam.Restore();
    }
}
