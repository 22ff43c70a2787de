namespace Sevens.Connection;

/// <summary>
/// The game's link to the backend. It only routes: start-up, cloud save, purchases, reminders, rivals, sign-in, friends and challenges
/// each have a class. It outlives every scene; a scene that is opened directly has none, so callers test <see cref="instance"/>.
/// </summary>
public sealed partial class ConexionManager : Component
{
    public const string PLAYER_DATA_KEY_CUSTOMIZATION = "Customization";
    public const string PLAYER_DATA_KEY_PROGRESS = "Progress";
    public const string PLAYER_DATA_KEY_ANDROID_PURCHASES_MADE = "AndroidPurchasesMade";
    public const string PLAYER_DATA_KEY_ANDROID_PURCHASES_CONSUMED = "AndroidPurchasesConsumed";

    private static readonly GameSlot<ConexionManager?> current = new();

    public static ConexionManager? instance => current.Value.Exists() ? current.Value : null;

    /// <summary>The game's page in a store; empty as shipped.</summary>
    public static string STORE_URL => ServiceSettings.Current.storeAddress;

    /// <summary>Nobody had logged in on this device before this run.</summary>
    public bool isFirstRun;

    /// <summary>The opponent of the next or current match against another person.</summary>
    public PlayerInfoAux? opponentInfo;

    /// <summary>The player's own profile, as others see it.</summary>
    public PlayerInfoAux dataCustomization = new();

    /// <summary>Raised with 1 when a refresh found challenges that need the player's attention.</summary>
    public Action<int> onUpdateMatches = _ => { };

    /// <summary>The start screen shows a bell beside the challenges.</summary>
    public bool showChallengeAlert => ChallengeSingleton.GetInstance().NeedsPlayer;

    /// <summary>The challenge being prepared goes to a friend, and so always through the backend.</summary>
    public bool fbFriendChallenge;

    internal ConnectionStart StartUp => field ??= new(this);
    internal ConnectionPopUps PopUps => field ??= Object.Add<ConnectionPopUps>();
    internal CloudSave Cloud => field ??= new(this);
    internal PurchaseBook Purchases => field ??= new(this);
    internal ReminderPlanner Reminders => field ??= new(this);
    internal RivalDirectory Rivals => field ??= new(this);
    internal SocialLogIn Social => field ??= new(this);
    internal Friends Friends => field ??= new(this);
    internal ChallengeList Challenges => field ??= new(this);
    internal ChallengeSender Sender => field ??= new(this);
    internal FakeMatches Fakes => field ??= new(this);

    /// <summary>The running connection, or a new one.</summary>
    public static ConexionManager Make() => instance ?? new SceneObject("Connection").Add<ConexionManager>();

    protected override void OnCreated() => current.Value = this;

    // ---- start-up

    /// <summary>The network always counts as reachable: a failed call says the rest.</summary>
    /// <param name="onReady">Runs once, when a player is logged in.</param>
    public void ConexionManagerStart(Action onReady) => StartUp.StartConexionManager(onReady);

    // ---- cloud save and purchases

    public void Save() => SavePlayerCustomizationAndProgress();

    public void SavePlayerCustomizationAndProgress() => Cloud.Save();

    public void OnAndroidPurchaseConsumed(KvAndroidPurchaseData purchase) => Purchases.Record(purchase);

    public void RestorePurchases() => Purchases.Restore();

    // ---- rivals

    public void CheckInAsActivePlayer() => Rivals.CheckIn();

    /// <param name="onReady">Runs inside the call when enough rivals are known.</param>
    public void GetActivePlayers(Action<PlayerInfoAux[]> onReady, Action? onError) => Rivals.Get(onReady, onError);

    /// <summary>Chooses the next rival and copies him into the match set-up.</summary>
    public void PrepareMatch(Action onReady, Action? onError) => Rivals.PrepareMatch(onReady, onError);

    /// <summary>Copies <see cref="opponentInfo"/> into the away side of the match set-up.</summary>
    public void LoadOpponent() => Rivals.LoadOpponent();

    // ---- sign-in and friends

    public List<PlayerInfoAux> FbFriendsToChallenge => Friends.fbFriendsToChallenge;

    public void FBLogin(Action? onSuccess, Action? onFailure) => Social.SignIn(onSuccess, onFailure);

    /// <summary>Replaces the captain on this device by the one that the social account has.</summary>
    public void FBErrorLoadLinkedUser() => Social.LoadLinkedPlayer();

    /// <summary>Moves the social account to the captain on this device.</summary>
    public void FBErrorLinkFBAccountOverride() => Social.ForceLink();

    /// <summary>Signs out and ends the program.</summary>
    public void FBLogOut() => Social.SignOut();

    // ---- challenges

    /// <summary>Refreshes the challenge slots if the backend has news. A failure offers to try again.</summary>
    public void GetPlayerMatches(Action? onReady) => Challenges.Refresh(onReady);

    public void GetMatch(string matchId, Action<KvGetMatchResponse> onUpdated) => Challenges.Fetch(matchId, onUpdated, null);

    /// <summary>Seconds left to answer; -1 for an unknown match or one without a time-out.</summary>
    public int GetMatchTime(string? matchId) => Challenges.SecondsLeft(matchId);

    public void CreateMatch(ChallengeData slot) => Sender.SendChallenge(slot);

    /// <summary>Forgets a match on this device, for good.</summary>
    public void DeleteMatch(KvMatch match) => Challenges.Dismiss(match);

    public void SendLocalizedPushNotification(string titleKey, string messageKey) => Sender.NotifyOpponent(titleKey, messageKey);

    public void TryToUpdateFakeMatches() => Challenges.Refresh(Fakes.Update, isQuiet: true);
}
