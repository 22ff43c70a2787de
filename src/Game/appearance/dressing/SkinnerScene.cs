namespace Sevens.Appearance;

/// <summary>A developer tool that previews items on a footballer. Nothing is saved.</summary>
public sealed class SkinnerScene : Component
{
    /// <summary>The parent of the model.</summary>
    public SceneObject playerAux = null!;

    public ScriptableCountry country = null!;

    private skinner Dresser => playerAux.GetBelow<skinner>()!;

    protected override void OnFirstFrame()
    {
        // Sets the field, not the Country property, which would also change the player's own country.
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
