/*
 * Starts the console, switches its menus and manages the test accounts, and gives the other tabs
 * their common request wrapper. OnCreated prepares the controls with the tabs barred; Init
 * connects and OnInitComplete picks the first menu; a log-in then opens the match menu. Run logs,
 * shows the overlay and passes callbacks wrapped by Answered, so an operation must end in one of
 * them or hide the overlay itself. The account chooser, availablePlayersToLogin and testAccounts
 * share one index and have to change together.
 */
using MenuID = Sevens.DevTools.UIMenu.MenuID;

namespace Sevens.DevTools;

/// <summary>
/// The backend test console: each button runs one operation of <see cref="TavrelBack"/> and logs what comes back.
/// This file has the frame and the accounts; every other tab has a file of its own. <see cref="ConsoleScene"/> builds the controls.
/// </summary>
public sealed partial class BackendTester : Component
{
    /// <summary>
    /// These keys name data that is already stored. With a changed text, values saved under the old
    /// one would no longer be found.
    /// </summary>
    public const string PLAYER_DATA_KEY_CUSTOMIZATION = "Customization";
    public const string PLAYER_DATA_KEY_PROGRESS = "Progress";
    public const string PLAYER_DATA_KEY_PURCHASES = "Purchases";
    public const string PLAYER_DATA_KEY_PURCHASES_CONSUMED = "PurchasesConsumed";
    public const string GAME_DATA_CUSTOM_DFEFINITION_CONFIG_TYPE_KEY = "GAME_CONFIG";

    public List<UIMenu> menus = [];
    public List<TabButton> tabButtons = [];
    public SceneObject loadingOverlay = null!, tabButtonsContainer = null!;
    public SceneObject? loginUsingSteamContainer, debugLoggerContainer;

    public TextField usernameText = null!, hublineIdText = null!, hublineSecretText = null!;
    public DropDown playerLoginDD = null!;
    public Label currentUserTxt = null!;
    public RawImage currentUserProfileImage = null!;

    /// <summary>
    /// Null until OnCreated calls ReadAccounts, and loaded anew in OnInitComplete.
    /// </summary>
    private TestAccounts testAccounts = null!;
    private PlayerInfoAux[] availablePlayersToLogin = [];

    private static TavrelBack Back => TavrelBack.Instance;

    /// <summary>
    /// Unlike ChosenOpponent, it throws if the index is outside the array, so there must be at
    /// least one profile.
    /// </summary>
    private PlayerInfoAux ChosenAccount => availablePlayersToLogin[playerLoginDD.Index];

    protected override void OnCreated()
    {
        debugLoggerContainer?.Active = true;
        ShowMenu(MenuID.Start);
        // Must follow ShowMenu, which allows every tab but the current one. Here they are all
        // barred, until the next ShowMenu.
        tabButtons.ForEach(static tab => tab.Allow(false));

        // Fills the chooser before its handler is attached, so the handler does not run for this
        // first filling.
        ReadAccounts();
        playerLoginDD.Changed += _ => OnPlayerLoginValueChanged();
        usernameText.Text = "";
        opponentDD.Changed += _ => OnOpponentValueChanged();
        // No candidates exist yet, so this sets the opponent label to "-".
        UpdateOpponentDDValues();
        newMatchChallengerScore.Options = newMatchChallengedScore.Options = Scores(0, 9);
        newMatchChallengerTxt.Text = currentUserTxt.Text = "-";

        SceneObject?[] hidden =
        [
            tabButtonsContainer, loadingOverlay, currentUserProfileImage.Object, fbFriendsListContainer, FBLoggedInContainer, FBNotLoggedInContainer,
            fenrimoMockShopOpenContainer, purchaseResultContainer, IAPsInitializedContainer, ADShowBtnContainer, ADShowInterstitialBtnContainer, loginUsingSteamContainer,
        ];
        Array.ForEach(hidden, static part => part?.Active = false);
        myFirebaseToken = Back.myFirebaseToken ?? "";
    }

    // ---- the frame

    public void ShowMenu(MenuID menuId)
    {
        // Exactly the menus with this id are shown, and the tab of the open menu is barred while
        // the others are allowed.
        menus.ForEach(menu => menu.SetActive(menu.menuId == menuId));
        tabButtons.ForEach(tab => tab.Allow(tab.menuId != menuId));
    }

    public void ShowLoadingOverlay() => loadingOverlay.Active = true;

    public void HideLoadingOverlay() => loadingOverlay.Active = false;

    public void ShowTabButtons() => tabButtonsContainer.Active = true;

    public void HideTabButtons() => tabButtonsContainer.Active = false;

    public void ExitApp() => Game.Quit();

    // ---- what all operations share

    private static void Say(string line) => BackLogger.Log("[BackendTester] - " + line);

    /// <summary>A whole operation: its start line, the overlay, the call, and its success or error lines.</summary>
    private void Run<T>(string name, Action<Action<T>, Action<KvError>> call, Action<T>? then = null, string? startLine = null) where T : notnull
    {
        Say(startLine ?? name);
        // Shown before the call, because an answer given within the call itself would hide the
        // overlay first and leave it on for good if the order were reversed.
        ShowLoadingOverlay();
        call(Succeeds(name, then), Fails(name + " error: "));
    }

    private Action<T> Succeeds<T>(string name, Action<T>? then = null) where T : notnull => Answered<T>(answer =>
    {
        // Logged before the follow-up runs, so the lines that the follow-up writes come below this
        // one.
        Say($"{name} success: {TextOf(answer)}");
        then?.Invoke(answer);
    });

    private Action<KvError> Fails(string words) => Answered<KvError>(error => SayError(words, error.ErrorDescription, error.ErrorData));

    /// <summary>Every answer hides the overlay. One that arrives after the console was left is dropped.</summary>
    private Action<T> Answered<T>(Action<T> handle) => answer =>
    {
        // Checked first, because the overlay and the handlers touch scene objects that belong to
        // the console.
        if (!IsAlive)
            return;
        // Hidden before the handler runs, so that a handler can start a second request with the
        // overlay on, as when LogIn follows Create.
        HideLoadingOverlay();
        handle(answer);
    };

    private static void SayError(string words, string description, string data)
    {
        Say(words + description);
        BackLogger.Log(data);
    }

    // Only the type's name for most answers: a record's own text would print all its fields, secrets too.
    private static string TextOf(object answer) => answer switch
    {
        KvPlayerDetails details => details.ToString(),
        KvGetNameResponse name => $"{name.Username} - {name.DisplayName}",
        _ => answer.GetType().Name,
    };

    // ---- start-up

    public void Init()
    {
        Say("Init");
        ShowLoadingOverlay();
        Back.Init(Answered<KvInitBackendResponse>(_ =>
        {
            Say("Successfully initialized");
            OnInitComplete();
        }));
    }

    public void OnInitComplete()
    {
        ReadAccounts(); // only now is it known which backend they belong to
        bool isSignedIn = Back.FBIsLoggedIn();
        Say(isSignedIn ? "Facebook is logged in" : "Facebook is NOT logged in");
        ShowSocialPanel(isSignedIn);
        // With a Facebook session the tabs are open at once. Otherwise the tab buttons stay hidden
        // until a player is created or logged in.
        if (isSignedIn)
        {
            ShowTabButtons();
            UpdateUserTxt();
        }

        ShowMenu(isSignedIn ? MenuID.Facebook : MenuID.PlayerLogin);
    }

    // ---- accounts

    public void OnPlayerLoginValueChanged()
    {
        usernameText.Text = ChosenAccount.username!;
        hublineIdText.Text = ChosenAccount.hublineID!;
        hublineSecretText.Text = ChosenAccount.hublineSecret!;
    }

    public void CreatePlayer()
    {
        Say("CreatePlayer");
        // Takes the one field as user name and display name, and only shows the tab buttons
        // afterwards; it does not log the new player in.
        Create(usernameText.Text, usernameText.Text, account: null, ShowTabButtons);
    }

    /// <summary>Logs in the account of the chooser, whatever the text fields hold.</summary>
    public void LoginPlayerUsingHubline()
    {
        Say("LoginPlayerUsingHubline");
        // Ends a Facebook session before another player is logged in. The menu stays, since
        // OnLoginComplete changes it.
        if (Back.FBIsLoggedIn())
            FBLogOut(goToFBMenu: false);

        // Read once, so that creating and logging in concern the same account even if the chooser
        // changes between the answers.
        int index = playerLoginDD.Index;
        // An account without a backend id is created first and logged in by the callback. Its user
        // name gets ten digits, two each for month, day, hour, minute and second, so names made in
        // different seconds differ within a year.
        if (ChosenAccount is { hublineID: "", displayName: { } name })
            Create($"{name}_{Back.GetServerDateTimeNow():MMddHHmmss}", name, index, () => LogIn(index)); // user names are unique on a backend
        else
            LogIn(index);
    }

    public void OnLoginComplete()
    {
        HideLoadingOverlay();
        ShowTabButtons();
        // These rows belong to the player before, so they go before the match menu is shown.
        ClearMatchesList();
        ClearFBFriendsList();
        ShowMenu(MenuID.Multiplayer);
        // Takes the names from the chooser, which is why LogIn sets the index before it calls this
        // method.
        newMatchChallengerTxt.Text = ChosenAccount.username!;
        currentUserTxt.Text = $"{ChosenAccount.username} ({ChosenAccount.hublineID})";
    }

    public void LoginPlayerUsingSteam() => Say("LoginPlayerUsingSteam");

    public void UpdateUserTxt()
    {
        // Without a current player the labels keep their texts.
        if (Back.CurrentPlayer is { } player)
        {
            currentUserTxt.Text = $"{player.username} | {player.displayName} ({player.hublineID})\nFacebook({player.fbID})";
            newMatchChallengerTxt.Text = player.username;
        }
    }

    /// <summary>
    /// Runs the follow-up only on success; a failure is logged and changes no account.
    /// </summary>
    private void Create(string userName, string displayName, int? account, Action then)
    {
        ShowLoadingOverlay();
        Back.CreatePlayer(new KvCreatePlayerRequestDesc { UserName = userName, DisplayName = displayName }, Answered<KvCreatePlayerResponse>(player =>
        {
            Say("Successfully created a player: " + player.HublineId);
            testAccounts.Keep(player, account);
            // Must come before the follow-up: LogIn reads the new id and secret from this array.
            availablePlayersToLogin = testAccounts.Profiles();
            hublineIdText.Text = player.HublineId;
            hublineSecretText.Text = player.HublineSecret;
            then();
        }), Fails("An error occurred while creating a player: "));
    }

    private void LogIn(int index)
    {
        ShowLoadingOverlay();
        // Read here and not by the caller, because Create may have replaced the array in the
        // meantime.
        var account = availablePlayersToLogin[index];
        var request = new KvLogInUsingHublineRequestDesc { HublineId = account.hublineID!, HublineSecret = account.hublineSecret! };
        Back.LoginPlayerUsingHubline(request, Answered<KvLogInUsingHublineResponse>(_ =>
        {
            Say("Successfully logged in player");
            playerLoginDD.Index = index; // somebody may have chosen another meanwhile
            OnLoginComplete();
        }), Answered<KvError>(error =>
        {
            SayError("An error occurred while logging in a player: ", error.ErrorDescription, error.ErrorData);
            // Other errors, such as a lost connection, say nothing about the account, so it is
            // kept for another try.
            if (error.Code != KvError.WrongSecret)
                return;
            testAccounts.Forget(index); // the backend has lost it; the next log-in creates it anew
            ReadAccounts();
        }));
    }

    /// <summary>
    /// Renews the accounts, the profiles and the chooser's options in this order, so that the index
    /// refers to the new profiles when the id and the secret are read. The index must fit the new
    /// list.
    /// </summary>
    private void ReadAccounts()
    {
        testAccounts = TestAccounts.Load();
        availablePlayersToLogin = testAccounts.Profiles();
        playerLoginDD.Options = Array.ConvertAll(availablePlayersToLogin, static account => account.username!);
        hublineIdText.Text = ChosenAccount.hublineID!;
        hublineSecretText.Text = ChosenAccount.hublineSecret!;
    }
}
