using static Sevens.Economy.LockerDataContainer;

namespace Sevens.Economy;

/// <summary>
/// Buying and wearing in the kit room. It takes the player's own coins. All but jerseys goes through the <see cref="Wardrobe"/>, so that it is
/// his in the locker and on the pitch too.
/// </summary>
public sealed class KitRoomTill(LockerDataContainer locker)
{
    /// <summary>The entry of the regular item, which every shelf but the jerseys has before its first.</summary>
    public const int Regular = -1;

    public static bool CanPay(Shelf shelf, int entry) => Money.CanPay(shelf.PriceOf(entry), inBills: false);

    public int StateOf(Shelf shelf, int entry)
    {
        int[] row = locker.lockerData.type[shelf.Row].item;
        if (shelf.Row == lockerJerseyID && row[entry] == LockerData.Bought && IsWorn(entry))
            return LockerData.Equipped;
        return entry != Regular ? row[entry] : row.Contains(LockerData.Equipped) ? LockerData.Bought : LockerData.Equipped;
    }

    private static bool IsWorn(int jersey) => Shelves.Current.CountryOfJersey(jersey) == OwnTeam.Country && Shelves.Current.KitOfJersey(jersey) == OwnTeam.Kit;

    /// <summary>Tests, charges and grants in one step. All but a jersey is worn at once.</summary>
    /// <returns>False if the player owns it already or cannot afford it.</returns>
    public bool Buy(Shelf shelf, int entry)
    {
        if (StateOf(shelf, entry) != LockerData.NotBought || !CanPay(shelf, entry))
            return false;
        PlayerSaveData.Instance.UseCoins(shelf.PriceOf(entry));
        if (shelf.Row == lockerJerseyID)
            AddJersey(shelf.ItemIdOf(entry));
        else
            Wear(shelf, entry);
        if (shelf.Row != lockerBallID)
            PlayerProgressData.SetPreCustomization();
        else
            PlayerProgressData.Store();
        userOnline.Instance.StartRoutine(userOnline.Instance.PostCoins(-shelf.PriceOf(entry)));
        return true;
    }

    private void AddJersey(string id)
    {
        var record = PlayerSaveData.Instance;
        var country = OwnTeam.Country;
        int ownedBefore = CheckJersey(country.ID);
        record.states[id] = PlayerSaveData.state_type.owned;
        if (CheckJersey(country.ID) != ownedBefore)
            record.chosenKit = -1; // a new shirt of his own country replaces the kit picked in "My team"
        record.Save();
        LockerSaverLoader.SaveData(locker.lockerData);
    }

    /// <summary>Wearing the regular item takes the worn one off.</summary>
    public void Wear(Shelf shelf, int entry)
    {
        // The regular ball and sneakers are items with the number 0. A bare head and the plain cheer are no items.
        if (entry == Regular && shelf.Row is lockerCheersID or lockerAccessoriesID)
            Wardrobe.TakeOff(shelf.ItemKind);
        else
            Wardrobe.Wear(shelf.ItemIdOf(entry));
        if (shelf.Row == lockerAccessoriesID)
            matchData.Instance.items[0].Accessory = entry + 1;
        LockerSaverLoader.SaveData(locker.lockerData);
    }
}
