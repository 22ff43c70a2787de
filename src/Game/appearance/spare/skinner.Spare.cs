namespace Sevens.Appearance;

// Ways to dress a footballer that no scene uses.
public sealed partial class skinner
{
    /// <summary>Dresses him as the player's captain in a country's kit, for team selection.</summary>
    public void InitialTeamSelect(ScriptableCountry country, int camiseta, int camArquero) => InitialSetup(country, camiseta, camArquero, null, 5, 0);

    /// <summary>Applies only skin, nose and hair, for a decorative figure.</summary>
    public void setupMainMenu(ScriptableCountry.Jugador who) => ShowHead(who, who.piel, who.colorPelo);

    /// <summary>Dresses him in a side's kit, with random skin, nose, hair and face.</summary>
    /// <param name="team">0 home, any other away.</param>
    public void InitialSetupRand(int team, int numCamiseta, int camArquero)
    {
        var settings = matchData.Instance;
        var country = (team == 0 ? settings.homeTeam : settings.awayTeam).country!;
        Become(new ScriptableCountry.Jugador
        {
            piel = Chance.Show.Int(0, coloresPiel.Length), colorPelo = Chance.Show.Int(0, coloresPelo.Length),
            nariz = Chance.Show.Int(1, Noses.Count + 1), pelo = Chance.Show.Int(1, Hair.Count + 1), pelo2 = 0, pelo3 = 0, pelo4 = 0,
            numeroCamiseta = looks.numeroCamiseta,
        }, null);
        ShowFace(Chance.Show.Int(0, Faces));
        PutOnKit(country, numCamiseta, camArquero, isKeeper: Object.GetAbove<GamePlayer>() is { iidd: 0, IsRunning: true }, looks.numeroCamiseta);
    }
}
