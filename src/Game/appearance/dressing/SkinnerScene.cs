namespace Sevens.Appearance;

/// <summary>Tries items on a footballer, for those who make them. Nothing of it is kept.</summary>
public sealed class SkinnerScene : Component
{
    /// <summary>The model hangs on it.</summary>
    public SceneObject playerAux = null!;

    public ScriptableCountry country = null!;

    private skinner Dresser => playerAux.GetBelow<skinner>()!;

    protected override void OnFirstFrame()
    {
        // Not by the property: that would make it the player's own country.
        matchData.Instance.homeTeam.country = matchData.Instance.awayTeam.country = country;
        Dresser.InitialSetup(country, 0, 0, null, 5, 0);
    }

    /// <param name="idindex">An item such as "head_12" or "legs_3_t".</param>
    public void setItem(string idindex)
    {
        string[] parts = idindex.Split('_');
        Dresser.AssignItem(0, parts[0], int.Parse(parts[1]), parts is [_, _, "t"] ? 0 : 1, "", -1);
    }
}
