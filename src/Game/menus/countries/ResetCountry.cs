namespace Sevens.Menus;

/// <summary>After a sofa match the home side is the player's own team again.</summary>
public class ResetCountry : Component
{
    public void OnClick()
    {
        if (matchData.Instance.gameMode == matchData.GameMode.local)
            OwnTeam.SetAsHome();
    }
}
