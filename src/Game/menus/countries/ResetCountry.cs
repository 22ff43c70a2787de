namespace Sevens.Menus;

/// <summary>After a local match the player is back in his own country.</summary>
public class ResetCountry : Component
{
    public void OnClick()
    {
        if (matchData.Instance.gameMode == matchData.GameMode.local)
            matchData.Instance.homeTeam.Country = matchData.Instance.previousCountry;
    }
}
