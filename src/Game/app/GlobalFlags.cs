namespace Sevens.App;

/// <summary>
/// Notes that one screen leaves for another, each with a word on what it is about.
/// All flags share one list of words.
/// </summary>
public static class GlobalFlags
{
    public enum flagtype { accessoryChanged, fbloginbuttonpressed, showedSurpriseOrCoins, noEnergyPressedPlay, removeAdsRestored }

    private static readonly GameSlot<Dictionary<flagtype, bool>> flags = new(() => []);
    private static readonly GameSlot<List<string>> string_parameters = new(() => []);

    public static void SetFlag(flagtype flag, string param)
    {
        flags.Value[flag] = true;
        string_parameters.Value.Add(param);
    }

    /// <summary>With a word the flag falls only when no word is left at all.</summary>
    public static void UnSetFlag(flagtype flag, string param)
    {
        if (!flags.Value.ContainsKey(flag))
            return;
        if (param != "")
        {
            string_parameters.Value.Remove(param);
            if (string_parameters.Value.Count > 0)
                return;
        }

        flags.Value[flag] = false;
    }

    public static bool CheckFlag(flagtype flag, string param) => flags.Value.GetValueOrDefault(flag) && string_parameters.Value.Contains(param);
}
