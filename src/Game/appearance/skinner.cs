namespace Sevens.Appearance;

/// <summary>Dresses a footballer: face and hair from his squad, the kit of his country, and what the captain wears.</summary>
public class skinner : Component
{
    /// <param name="numCamiseta">Which kit.</param>
    /// <param name="jugador">Looks to use in place of those in the squad.</param>
    /// <param name="playerID">His number in the squad.</param>
    /// <param name="teamid">Whose captain's items count: 0 home, 1 away.</param>
    public void InitialSetup(ScriptableCountry country, int numCamiseta, int camArquero, ScriptableCountry.Jugador? jugador, int playerID, int teamid) { }
}
