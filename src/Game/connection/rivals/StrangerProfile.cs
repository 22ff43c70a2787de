namespace Sevens.Connection;

/// <summary>
/// Sanitizes what other players wrote about themselves. Every profile from the backend passes through here before a screen or a match sees it:
/// numbers are clamped to what the game has, texts are cut and lose their markup. A profile written by this game comes out unchanged.
/// </summary>
public static class StrangerProfile
{
    public const int MostNameLetters = TavrelBack.MostShownLetters;

    private const int MostIdLetters = 70, MostLevel = 999, MostCount = 99_999, MostStat = 100, MostGoals = 99;

    // Look items are numbered per kind. A number without an item puts on nothing.
    private const int HighestItem = 199;
    private const int HighestKit = 3, HighestKeeperKit = 1, HighestShirtNumber = 99;

    /// <summary>The cleaned profile in a JSON text; null when the text is no profile.</summary>
    public static PlayerInfoAux? Read(string? json)
    {
        if (json?.TrimStart().StartsWith('{') != true)
            return null;
        var profile = new PlayerInfoAux();
        try
        {
            profile.FromJsonOverwrite(json);
        }
        catch (FormatException exception)
        {
            Log.Warning($"A player's profile cannot be read and is skipped: {exception.Message}");
            return null;
        }

        return Clean(profile);
    }

    /// <summary>Cleans the profile in place and returns it.</summary>
    public static PlayerInfoAux Clean(PlayerInfoAux profile)
    {
        profile.username = Text(profile.username, MostIdLetters);
        profile.displayName = Name(profile.displayName, profile.username);
        profile.hublineID = Id(profile.hublineID);
        profile.hublineSecret = "";
        profile.notificationToken = "";
        profile.fbId = Id(profile.fbId);
        profile.steamId = Id(profile.steamId);
        profile.qorId = Id(profile.qorId);
        profile.captain = Id(profile.captain);
        profile.appVersionString = Text(profile.appVersionString, MostNameLetters);
        profile.language = Texts.Languages.Contains(profile.language) ? profile.language : "";
        profile.country = Country(profile.country);

        profile.lvl = Level(profile.lvl);
        profile.currentXP = Count(profile.currentXP);
        profile.win = Count(profile.win);
        profile.draw = Count(profile.draw);
        profile.lose = Count(profile.lose);
        profile.statsSpeed = Stat(profile.statsSpeed);
        profile.statsPrecition = Stat(profile.statsPrecition);
        profile.statsTackle = Stat(profile.statsTackle);
        CleanLook(profile);
        return profile;
    }

    /// <summary>Cleans the state of a challenge in place and returns it. Its embedded profile is cleaned when it is read.</summary>
    public static ChallengeMatchData Clean(ChallengeMatchData data)
    {
        data.scoreChallenger = Math.Clamp(data.scoreChallenger, 0, MostGoals);
        data.scoreChallenged = Math.Clamp(data.scoreChallenged, 0, MostGoals);
        data.countryChallenger = Country(data.countryChallenger);
        data.countryChallenged = Country(data.countryChallenged);
        data.challengedDisplayName = Name(data.challengedDisplayName);
        data.challengedLvl = Level(data.challengedLvl);
        data.challengedFbid = Id(data.challengedFbid);
        data.challengedSteamId = Id(data.challengedSteamId);
        data.challengedQorId = Id(data.challengedQorId);
        return data;
    }

    /// <summary>A display name that is safe in any label or notification.</summary>
    public static string Name(string? name, string? fallback = "")
    {
        string pretty = TavrelBack.GetPrettyDisplayName(Text(name, MostIdLetters), Text(fallback, MostIdLetters), "", allowSpaces: true);
        return Text(pretty, MostNameLetters);
    }

    /// <summary>A longer text that is safe in a label, such as a server's description of an error.</summary>
    public static string Sentence(string? text) => Text(text, MostIdLetters);

    private static void CleanLook(PlayerInfoAux look)
    {
        look.shirtNumber = Math.Clamp(look.shirtNumber, 0, HighestKit);
        look.camisetaNumber = Math.Clamp(look.camisetaNumber, -1, HighestShirtNumber);
        look.gkShirtNumber = Math.Clamp(look.gkShirtNumber, 0, HighestKeeperKit);
        look.Ball = Math.Clamp(look.Ball, 0, HighestItem);
        look.Accessory = Math.Clamp(look.Accessory, 0, HighestItem);
        look.Snickers = Item(look.Snickers);
        look.hair1 = Item(look.hair1);
        look.hair2 = Math.Clamp(look.hair2, PlayerInfoAux.Shaved, HighestItem);
        look.head = Item(look.head);
        look.leg = Item(look.leg);
        look.torso = Item(look.torso);
        look.hand = Item(look.hand);
        look.legType = Math.Clamp(look.legType, -1, 1);
        look.torsoType = Math.Clamp(look.torsoType, -1, 1);
        look.handType = Math.Clamp(look.handType, -1, 1);
        look.Cheer = Math.Clamp(look.Cheer, -1, Resources.Need<TextFile>("ItemLists/cheers").Lines.Length - 1);
        look.stadium = Math.Clamp(look.stadium, 0, SoccerIngame.Stadiums.Length - 1);
        look.colorHair = Math.Clamp(look.colorHair, -1, Palette.Current.hair.Length - 1);
        look.colorSkin = Math.Clamp(look.colorSkin, -1, Palette.Current.skin.Length - 1);
        look.extraHair = string.Join('_', (look.extraHair ?? "").Split('_').Where(piece => piece.Length <= 3 && int.TryParse(piece, out _)).Take(3));
    }

    private static int Item(int number) => Math.Clamp(number, -1, HighestItem);

    private static int Level(int level) => Math.Clamp(level, 1, MostLevel);

    private static int Count(int count) => Math.Clamp(count, 0, MostCount);

    private static int Stat(int stat) => Math.Clamp(stat, 0, MostStat);

    private static string Country(string? shortName) => ScriptableCountry.Find(shortName)?.shortName ?? new PlayerInfoAux().country;

    // Ids end up in web addresses of pictures.
    private static string Id(string? id) => id is { Length: <= MostIdLetters } && id.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_') ? id : "";

    private static string Text(string? text, int mostLetters) => string.Concat((text ?? "").Where(TavrelBack.IsShown).Take(mostLetters)).Trim();
}
