namespace Sevens.Appearance;

/// <summary>A dresser of the look lab: somebody of the home or away squad, without beard and items.</summary>
public sealed partial class skinnerForCustomizator : PreviewDresser
{
    /// <param name="player">The object on which the model hangs.</param>
    /// <param name="team">0 home, any other away.</param>
    /// <param name="index">His place in the squad; 0 is the goalkeeper.</param>
    public void InitialSetup(SceneObject player, int team, int index, int numCamiseta, int camArquero)
    {
        var home = matchData.Instance.homeTeam.country!;
        var away = matchData.Instance.awayTeam.country!;
        var country = team == 0 ? home : away;
        var who = country.jugador[index];
        var dresser = player.GetBelow<skinner>()!;
        dresser.ShowLooks(new ScriptableCountry.Jugador
        {
            piel = who.piel, nariz = who.nariz, cara = who.cara, colorPelo = who.colorPelo, pelo = who.pelo, pelo2 = who.pelo2, pelo3 = who.pelo3, pelo4 = who.pelo4,
        });

        // Sides and kits that do not exist get the away side's second kit.
        int kit = index == 0 ? camArquero : numCamiseta;
        var (owner, isFirst) = team is 0 or 1 && kit is 0 or 1 ? (country, kit == 0) : (away, false);
        dresser.ShowKit(index == 0 ? isFirst ? owner.camisetaArquero : owner.camisetaArquero2 : isFirst ? owner.camisetaLight : owner.camisetaDark);
    }
}
