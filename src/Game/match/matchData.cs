namespace Sevens.Match;

/// <summary>
/// Passes a match's settings from the menus to the match scene, and its result back. A singleton that survives scene
/// changes; each game mode fills it before a match.
/// </summary>
public sealed partial class matchData : Singleton<matchData>
{
    /// <summary>Which side a controller plays for.</summary>
    public enum playerTeam { none, home, away }

    public enum controllerType { none, keyboard, xbox, psx, other }

    public enum GameMode
    {
        quickMatch, intCup, wRanking, locker, Online, Captain, seasson, challenge, challengeReceive,
        tutorialMatchInitial, tutorialMatchFromSettings, local, tournament, worldtour,
    }

    public enum Controller { type1, type2, type3, type4 }

    /// <summary>Length of a half in league and cups; <see cref="Minutes"/> has the numbers.</summary>
    public enum Duration { three, eight, sixteen, thirty }

    public enum Filter { arcade, vhs, off }

    public enum Difficulty { easy, easymendium, medium, hard }

    public enum Language { en, es, pt, pl, fr, de }

    public enum LightType { midday, evening, night }

    public enum Weather { snow, rain, normal }

    /// <summary>For each <see cref="Duration"/>.</summary>
    public static readonly int[] Minutes = [3, 8, 16, 30];

    /// <summary>Index of the captain within every squad.</summary>
    public const int Captain = 5;

    public bool ComingFromMainMenu;
    public bool CommingFromFormationsWorldCup;

    /// <summary>A match has just ended.</summary>
    public bool CommingFromGame;

    /// <summary>Who plays the next match, or played the last. The player's team is <see cref="OwnTeam"/>.</summary>
    public Team homeTeam = new();

    public Team awayTeam = new();

    /// <summary>For each of the four controllers.</summary>
    public playerTeam[] playersTeam = new playerTeam[4];

    /// <summary>Device type of each of the four controllers; any type but none counts as a human player.</summary>
    public controllerType[] controllerTypes = new controllerType[4];

    public GameMode gameMode = GameMode.quickMatch;
    public Controller controller = Controller.type1;
    public Duration duration = Duration.three;
    public Filter VHSFilter = Filter.arcade;

    /// <summary>
    /// AI difficulty. In a match read <c>GamePlayer.Difficulty</c>, which also respects a per-club override.
    /// </summary>
    public Difficulty difficulty = Difficulty.easy;

    public bool powerups = true;
    public bool music = true;
    public bool sfx = true;
    public Language language = Language.en;

    /// <summary>The result of the last match, for the screens after it.</summary>
    public MatchResult result = new();

    /// <summary>The first half's score, from which a received challenge starts: the challenger is the home club.</summary>
    public int partialResultHome;

    public int partialResultAway;

    public string tournamentScreen = "";

    /// <summary>The cup's stage that is being played, from 0.</summary>
    public int tournamentStage;

    /// <summary>Text key of the stage's name.</summary>
    public string tournamentStageKey = "Tournament";

    public int tournamentOpponentId;
    public string? challengeID;
    public string seasonScreen = "";

    /// <summary>Counts from 1.</summary>
    public int seasonActualNumber = 1;

    public int seasonNumberOfTeams = 8;
    public int energyMatchCost;
    public int coinsMatchCost;

    /// <summary>The captains of the home and of the away side.</summary>
    public Items[] items = [new(), new()];

    public LightType light = LightType.midday;
    public Weather weather = Weather.snow;

    /// <summary>Index of the captain within his team.</summary>
    public int playerToCustomize = Captain;

    public int xpAdd;

    /// <summary>
    /// This match is a free rematch. <see cref="result"/> is that of the first match until this one has its own, and stays if this one is left.
    /// </summary>
    public bool rematching;

    /// <summary>The league's match day that is being played, from 0.</summary>
    public int seassonDay;

    /// <summary>People may change sides during the match. In a competition that would turn a defeat into a win.</summary>
    public bool MayChangeSides => gameMode is GameMode.quickMatch or GameMode.local;

    /// <summary>The player's club: 1 where people play only for that club, else 0. Competitions fix it.</summary>
    public int OwnClub => gameMode switch
    {
        GameMode.challengeReceive => 1,
        _ when MayChangeSides && playersTeam.Contains(playerTeam.away) && !playersTeam.Contains(playerTeam.home) => 1,
        _ => 0,
    };

    /// <summary>The menu screen of the competition that the match belongs to; null if it belongs to none.</summary>
    public string? CompetitionScreen => gameMode switch
    {
        GameMode.challenge or GameMode.challengeReceive => nameof(ScreensUIID.screen_challenge),
        GameMode.seasson => seasonScreen,
        GameMode.tournament => tournamentScreen,
        GameMode.worldtour => nameof(ScreensUIID.screen_world_tour),
        _ => null,
    };

    public bool IsTutorial => gameMode is GameMode.tutorialMatchInitial or GameMode.tutorialMatchFromSettings;

    /// <summary>A team's country, kits and formation as chosen in the menus.</summary>
    public sealed class Team
    {
        public ScriptableCountry? country;

        /// <summary>Number of the outfielders' kit.</summary>
        public int camiseta;

        public int camisetaArquero;
        public int formation;

        /// <summary>Setting the home team's country also saves it as the player's own.</summary>
        public ScriptableCountry? Country
        {
            get => country;
            set
            {
                country = value;
                var home = matchData.Instance.homeTeam;
                if (value == null || value != home.country)
                    return;
                if (!LockerDataContainer.OwnsKit(value, home.camiseta))
                    home.camiseta = 0;
                OwnTeam.Country = value;
            }
        }
    }

    /// <summary>A captain's cosmetic item numbers (-1: none chosen) and stats.</summary>
    public sealed class Items
    {
        public int Ball;
        public int Snickers = -1;
        public int Cheer = -1;
        public int Accessory;
        public int hair1 = -1;
        public int hair2 = -1;
        public string extraHair = "";
        public int head = -1;
        public int leg = -1;
        public int legType;
        public int torso = -1;
        public int torsoType;
        public int hand = -1;
        public int handType;

        // Hair and skin tone; -1 keeps the default.
        public int colorHair = -1;
        public int colorSkin = -1;

        /// <summary>Shirt number of a rival's captain; -1 for that of the squad. The player's own is in the save record.</summary>
        public int camisetaNumber = -1;

        public int stadium;
        public int statsSpeed;
        public int statsPrecition;
        public int statsTackle;
    }
}
