namespace Sevens.Connection;

/// <summary>Shows parts of a player's profile on a screen.</summary>
internal static class ProfileView
{
    /// <summary>The rectangular flag of a country's short name; the player's own for an unknown one.</summary>
    public static Sprite Flag(string shortName) => (ScriptableCountry.Find(shortName) ?? PlayerSaveData.Instance.GetCountry()).LargeFlag;

    /// <summary>Cuts a name that is too wide even in the label's smallest letters.</summary>
    public static void ShowName(this Label label, string? name)
    {
        label.IsPlain = true;
        label.Text = name ?? "";
        float room = ((RectTransform)label.Transform).Size.X + 1;
        for (int letters = label.Text.Length - 1; letters > 0 && label.TextSize.X > room; letters--)
            label.Text = name![..letters] + "...";
    }

    /// <summary>Dresses a shown figure as another player's captain. It uses the away side's look record, which every match fills anew.</summary>
    public static void DressAs(this FigureView figure, PlayerInfoAux profile)
    {
        profile.CopyLookTo(matchData.Instance.items[1]);
        figure.dresser.initialSetupCustom(ScriptableCountry.Find(profile.country) ?? PlayerSaveData.Instance.GetCountry(), 1, profile.shirtNumber, 0);
    }
}
