namespace Sevens.Economy;

/// <summary>What the kit room sells, from "content/IconsData/kitRoom.json".</summary>
public sealed class Shelves
{
    private static readonly GameSlot<Shelves> current = new(() => UtilsTools.ReadRecord<Shelves>("IconsData/kitRoom"));

    /// <summary>The file name of each jersey's country.</summary>
    public string[] countries = [];

    public string[] JerseysTexts = [], JerseysPrices = [];
    public string[] SnickersTexts = [], SnickersPrices = [];
    public string[] BallsTexts = [], BallsPrices = [];
    public string[] CheersTexts = [], CheersPrices = [];
    public string[] AccessoriesTexts = [], AccessoriesPrices = [];

    // Animator states of the previews.
    public string[] AccessoryAnimation = [], CheerAnimation = [];

    public static Shelves Current => current.Value;

    /// <summary>In the order of the locker's rows.</summary>
    public IReadOnlyList<Shelf> All => field ??=
    [
        new(LockerDataContainer.lockerSnickersID, SnickersTexts, SnickersPrices, "snicker"),
        new(LockerDataContainer.lockerJerseyID, JerseysTexts, JerseysPrices, "jersey", FirstNumber: 0),
        new(LockerDataContainer.lockerBallID, BallsTexts, BallsPrices, "balls"),
        new(LockerDataContainer.lockerCheersID, CheersTexts, CheersPrices, "cheer"),
        new(LockerDataContainer.lockerAccessoriesID, AccessoriesTexts, AccessoriesPrices, "head", FirstNumber: 0),
    ];

    public int[] TypesLenght() => [.. All.Select(shelf => shelf.Length)];

    public ScriptableCountry CountryOfJersey(int entry) => ScriptableCountry.Load(countries[entry]);

    /// <summary>A country's first entry is its kit 2, the next its kit 3.</summary>
    public int KitOfJersey(int entry) => entry > 0 && countries[entry] == countries[entry - 1] ? 3 : 2;
}
