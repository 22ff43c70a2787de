using static Sevens.App.PlayerSaveData;

namespace Sevens.Economy;

/// <summary>
/// The one place that changes what the player wears: at most one item of a kind is worn, and <c>matchData.items[0]</c> follows.
/// It dresses no figure: call <see cref="skinner.SetIntialItems"/> afterwards.
/// </summary>
public static class Wardrobe
{
    /// <summary>The kind of the beards.</summary>
    public const string Beard = "hair2";

    public static state_type StateOf(string id) => Instance.states.GetValueOrDefault(id, state_type.none);

    /// <summary>The id of the worn item of a kind, or null.</summary>
    public static string? Worn(string kind) =>
        Instance.states.FirstOrDefault(item => item.Value == state_type.equiped && ItemId.Kind(item.Key) == kind).Key;

    /// <summary>The id of the beard that a country's captain is born with, or null.</summary>
    public static string? BeardOf(ScriptableCountry country) =>
        country.jugador[matchData.Captain].barba is var beard and > 0 ? $"{Beard}_{beard - 1}" : null;

    /// <summary>The item becomes his and replaces the worn one of its kind. Coins spent just before are stored by the same save.</summary>
    /// <param name="save">False when the caller saves the record itself, together with other changes.</param>
    public static void Wear(string id, bool save = true)
    {
        Demote(ItemId.Kind(id));
        Instance.states[id] = state_type.equiped;
        GetSavedData.PutOn(id);
        if (save)
            Instance.Save();
    }

    /// <summary>He wears nothing of this kind any more, and keeps what he wore. For the kinds of <see cref="ItemId.IsAccessory"/>.</summary>
    public static void TakeOff(string kind)
    {
        Demote(kind);
        GetSavedData.PutOn(kind + "_-1_t");
        Instance.Save();
    }

    private static void Demote(string kind)
    {
        while (Worn(kind) is { } worn)
            Instance.states[worn] = state_type.owned;
    }
}
