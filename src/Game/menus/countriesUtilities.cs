/*
 * Defines the continents that group the countries.
 */
namespace Sevens.Menus;

/// <summary>Where countries lie.</summary>
public static class countriesUtilities
{
    /// <summary>
    /// Order matters: cast to int, a value matches its row in `slots`.
    /// </summary>
    public enum continent { Africa, America, Asia, Europa, Oceania }
}
