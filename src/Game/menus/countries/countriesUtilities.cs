namespace Sevens.Menus;

/// <summary>Maps country IDs to continent and slot, the order in which the menus list them.</summary>
public static partial class countriesUtilities
{
    public enum continent { Africa, America, Asia, Europa, Oceania }

    /// <summary>IDs by continent and slot.</summary>
    private static readonly int[][] slots =
    [
        [34, 11, 47, 18, 20, 26, 30],
        [2, 32, 5, 33, 44, 6, 8, 46, 39, 19, 21, 22, 31, 50, 41],
        [1, 45, 7, 35, 15, 17],
        [0, 42, 4, 43, 9, 10, 12, 13, 37, 38, 48, 14, 49, 16, 36, 23, 24, 40, 25, 27, 28, 29, 51],
        [3],
    ];

    /// <returns>The ID of the country in that slot.</returns>
    public static int convert(int continent, int slot) => slots[continent][slot];

    /// <summary>The country's continent; 0 for an unknown ID.</summary>
    public static int getContinentByID(int ID) => Math.Max(Array.FindIndex(slots, row => row.Contains(ID)), 0);

    /// <summary>The country's slot within its continent; 0 for an ID that does not exist.</summary>
    public static int getCountryByContinent(int ID) => Math.Max(Array.IndexOf(slots[getContinentByID(ID)], ID), 0);
}
