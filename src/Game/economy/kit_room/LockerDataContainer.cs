namespace Sevens.Economy;

/// <summary>
/// Tells the menus what the player owns of the kit room's goods. All containers share one copy of the locker.
/// The truth is the save record; the locker's rows and its file follow it.
/// </summary>
public sealed class LockerDataContainer : Component
{
    public const int lockerTypesCount = 5;
    public const int lockerSnickersID = 0, lockerJerseyID = 1, lockerBallID = 2, lockerCheersID = 3, lockerAccessoriesID = 4;

    private static readonly GameSlot<LockerData> shared = new(() => LockerSaverLoader.LoadData(lockerTypesCount, Shelves.Current.TypesLenght()));

    /// <summary>Country ID to its entries in the row of jerseys.</summary>
    private static readonly Dictionary<int, int[]> jerseyEntries = new()
    {
        [0] = [0, 1], [2] = [2, 3], [5] = [4, 5], [6] = [24, 25], [7] = [26], [9] = [27, 28], [12] = [6, 7], [13] = [8, 9], [14] = [29, 30],
        [17] = [14, 15], [19] = [16, 17], [20] = [18, 19], [23] = [20, 21], [24] = [22, 23], [25] = [31, 32], [31] = [33, 34], [36] = [12, 13], [38] = [10, 11],
    };

    /// <summary>Needed by <see cref="GetRandomJersey"/> only.</summary>
    public countriesMenuManager countriesMan = null!;

    /// <summary>Brought up to date with the save record at each read.</summary>
    public LockerData lockerData
    {
        get
        {
            foreach (var shelf in Shelves.Current.All)
                FollowSaveRecord(shelf, shared.Value.type[shelf.Row].item);
            return shared.Value;
        }
    }

    private static void FollowSaveRecord(Shelf shelf, int[] row)
    {
        for (int entry = 0; entry < row.Length; entry++)
        {
            row[entry] = PlayerSaveData.Instance.states.GetValueOrDefault(shelf.ItemIdOf(entry)) switch
            {
                PlayerSaveData.state_type.equiped => LockerData.Equipped,
                PlayerSaveData.state_type.owned => LockerData.Bought,
                _ => LockerData.NotBought,
            };
        }
    }

    // ---- jerseys

    /// <summary>The item ids of the shirts that the file held at the start. Older games kept them only there.</summary>
    public static IEnumerable<string> JerseysInFile() => shared.Value.type[lockerJerseyID].item.Index()
        .Where(static entry => entry.Item != LockerData.NotBought).Select(static entry => Jerseys.ItemIdOf(entry.Index));

    private static Shelf Jerseys => Shelves.Current.All[lockerJerseyID];

    private static bool OwnsJersey(int entry) => Wardrobe.StateOf(Jerseys.ItemIdOf(entry)) == PlayerSaveData.state_type.owned;

    /// <returns>0: no extra jersey of that country is owned; 1: the first (kit 2); 2: the second (kit 3); 3: both.</returns>
    public static int CheckJersey(int countryID) =>
        jerseyEntries.GetValueOrDefault(countryID, []).Select(static (entry, bit) => OwnsJersey(entry) ? 1 << bit : 0).Sum();

    /// <summary>Two ordinary kits, and those that the kit room sells for this country.</summary>
    public static int KitCount(ScriptableCountry country) => 2 + jerseyEntries.GetValueOrDefault(country.ID, []).Length;

    public static bool OwnsKit(ScriptableCountry country, int kit) => kit < 2 || (CheckJersey(country.ID) & 1 << kit - 2) != 0;

    /// <summary>The last extra kit that is owned, else the first ordinary one.</summary>
    public static int DefaultKit(ScriptableCountry country) => OwnsKit(country, 3) ? 3 : OwnsKit(country, 2) ? 2 : 0;

    /// <summary>The next owned kit in the ring 0, 1, 2, 3; backwards unless <paramref name="down"/>.</summary>
    public static int NextKit(ScriptableCountry country, int kit, bool down)
    {
        const int Kits = 4;
        do
            kit = (kit + (down ? 1 : Kits - 1)) % Kits;
        while (!OwnsKit(country, kit));
        return kit;
    }

    /// <summary>A random owned extra jersey; without one, the first kit of country 0.</summary>
    public (ScriptableCountry Country, int Kit) GetRandomJersey()
    {
        int[] owners = [.. Enumerable.Range(0, countriesMan.getMaxID()).Where(id => CheckJersey(id) != 0)];
        if (owners.Length == 0)
            return (countriesMan.selectByID(0), 0);
        var country = countriesMan.selectByID(owners[Chance.Show.Int(0, owners.Length)]);
        return (country, CheckJersey(country.ID) == 3 ? Chance.Show.Int(2, 4) : DefaultKit(country));
    }

    // ---- worn items, copied into the match settings

    public void SetSnicker() => CopyEquipped(lockerSnickersID, ref matchData.Instance.items[0].Snickers);

    public void SetAccessory() => CopyEquipped(lockerAccessoriesID, ref matchData.Instance.items[0].Accessory);

    public void SetBall() => CopyEquipped(lockerBallID, ref matchData.Instance.items[0].Ball);

    private void CopyEquipped(int row, ref int number)
    {
        int entry = Array.LastIndexOf(lockerData.type[row].item, LockerData.Equipped);
        if (entry >= 0)
            number = entry + 1;
    }
}
