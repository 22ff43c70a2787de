namespace Sevens.App;

// Bringing saves of older games up to date.
public sealed partial class PlayerSaveData
{
    // The preference that held chosenKit.
    private const string OldKitKey = "homeKit";

    /// <summary>
    /// Older games kept rare shirts in the locker's file only, and gave a captain without a bought beard the one of his country's squad. Both
    /// become items of his, so that he looks the same after the update. The next save stores them.
    /// </summary>
    private void TakeOverShirtsAndBeard()
    {
        edition = 1;
        foreach (string shirt in LockerDataContainer.JerseysInFile())
            states.TryAdd(shirt, state_type.owned);
        chosenKit = PersistenceUtils.GetInt(OldKitKey, chosenKit);
        if (country != "" && Wardrobe.Worn(Wardrobe.Beard) == null && Wardrobe.BeardOf(GetCountry()) is { } beard)
            states[beard] = state_type.equiped;
    }
}
