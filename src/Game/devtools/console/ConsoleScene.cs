/*
 * Builds the backend console's screen in code and wires it to a BackendTester. Build makes the
 * canvas and the log, then one panel per MenuID, which the method found in the tabs dictionary
 * fills; the head, the tab buttons and the waiting overlay follow. The tab methods start no
 * backend operation themselves: they bind buttons to the console's methods and store inputs, lists
 * and containers in its fields. AddRow is called from outside, by the row components that fill the
 * lists.
 */
using MenuID = Sevens.DevTools.UIMenu.MenuID;

namespace Sevens.DevTools;

/// <summary>Builds the scene of the <see cref="BackendTester"/>: the tabs above, their panels on the left, the log on the right.</summary>
internal static class ConsoleScene
{
    public const string Name = "Backend console";

    /// <summary>
    /// The columns depend on each other: the panels end at 24 + 1200 = 1224, 16 before the log at
    /// 1240, and the log ends at 1240 + 656 = 1896, exactly where the 1872 wide tab row and head
    /// end. Widening the panels means moving and narrowing the log in Build by the same amount.
    /// </summary>
    private const float Left = 24, PanelTop = 190, PanelWidth = 1200, PanelHeight = 866, RowMargin = 16, TabMargin = 54, TabLetter = 10.4f;

    /// <summary>
    /// Needs an entry for each MenuID, because Build looks up every enum value and a missing one
    /// throws KeyNotFoundException halfway through the scene. A new tab thus takes an enum value,
    /// an entry here and a method that fills the form.
    /// </summary>
    private static readonly Dictionary<MenuID, Action<BackendTester, Form>> tabs = new()
    {
        [MenuID.Start] = Start, [MenuID.PlayerLogin] = PlayerLogin, [MenuID.PlayerData] = PlayerData, [MenuID.Multiplayer] = Multiplayer,
        [MenuID.Facebook] = Social, [MenuID.FacebookError] = LinkError, [MenuID.GameData] = GameData, [MenuID.Notifications] = Notifications,
        [MenuID.IAPs] = Purchases, [MenuID.ADS] = Adverts, [MenuID.Fenrimo] = WebShop, [MenuID.Analytics] = static (console, form) => form.Button(console.OnForceCrashBtn),
    };

    public static void Build(SceneBuilder scene)
    {
        var canvas = Form.Screen(Name);
        var log = Form.LogPanel(canvas, 1240, PanelTop, 656, PanelHeight);
        // Sits on the canvas so that it shares the scene's lifetime: the player's own social
        // library and purchases key return when the canvas is destroyed.
        canvas.Add<BorrowedConnection>();
        new SceneObject("Console", canvas).Add<BackendTester>(console =>
        {
            console.debugLoggerContainer = log;
            // Goes through the values in ascending order, so console.menus gets its panels in the
            // order of the enum.
            foreach (var id in Enum.GetValues<MenuID>())
            {
                var panel = Form.Area(id + " panel", canvas, Left, PanelTop, PanelWidth, PanelHeight, "panel");
                console.menus.Add(panel.Add<UIMenu>(menu => menu.menuId = id));
                tabs[id](console, Form.Inside(panel));
            }

            // The search includes hidden objects, so the logger is found even if its part of the
            // log panel is inactive at this moment. Without a logger below the panel, AddHead
            // would fail when it binds the "Clear log" button.
            AddHead(console, canvas, log.GetBelow<BackLogger>(hidden: true)!);
            AddOverlay(console, canvas);
        });
    }

    /// <summary>Adds a row to a list.</summary>
    public static Form AddRow(SceneObject list, string name, int lines, out SceneObject row)
    {
        var place = RectTransform.Make(name, list);
        // The width is copied from the list, which therefore needs its final size before the first
        // row is added. The height counts gaps only between lines, plus a margin above and below:
        // 3 lines take three line heights, two gaps and 2 * 16 = 32.
        place.Size = new Vector2(((RectTransform)list.Transform).Size.X, lines * (Form.LineHeight + Form.Gap) - Form.Gap + 2 * RowMargin);
        row = place.Object;
        row.Add<Image>(static ground => ground.Color = Style.Color("sand"));
        return Form.Inside(row, RowMargin);
    }

    private static void AddHead(BackendTester console, SceneObject canvas, BackLogger logger)
    {
        console.tabButtonsContainer = Form.Area("tabs", canvas, Left, 116, 1872, Form.LineHeight);
        var row = new Form(console.tabButtonsContainer);
        foreach (var id in Enum.GetValues<MenuID>())
        {
            // The width is estimated from the letters: "ADS" gets 54 + 3 * 10.4 = 85.2 and
            // "FacebookError" 54 + 13 * 10.4 = 189.2. The twelve names have 102 letters, which
            // makes 1708.8 of the row's 1872 and leaves 163.2 for eleven gaps. Check this sum
            // before adding or renaming a tab.
            string name = id.ToString();
            // The TabButton is added to this very button only afterwards, so the handler looks it
            // up at the click. The enum value serves as the index, which holds only while the enum
            // counts from 0 without holes and this loop adds one entry per value in that order.
            var button = row.Button(() => console.tabButtons[(int)id].ChangeTab(), TabMargin + TabLetter * name.Length, name);
            console.tabButtons.Add(button.Object.Add<TabButton>(tab =>
            {
                tab.menuId = id;
                tab.mainTester = console;
            }));
        }

        // The five items take 260 + 72 + 1060 + 210 + 210 = 1812 of the 1872, leaving 60 for the
        // four gaps between them.
        var head = new Form(Form.Area("head", canvas, Left, 24, 1872, 80));
        head.Text(Name, 260, "sun").Size = 38;
        console.currentUserProfileImage = head.Next("picture", 72, 72).Object.Add<RawImage>();
        console.currentUserTxt = head.Text("user", 1060, "cream", 72);
        head.Button(logger.wrapperClear, 210, "Clear log");
        head.Button(DebugPanel.Leave, 210);
    }

    // It catches no clicks: some operations never get an answer, and the next one hides it.
    private static void AddOverlay(BackendTester console, SceneObject canvas)
    {
        // Covers the panels' rectangle alone, so the tabs, the head and the log stay readable
        // during an operation.
        console.loadingOverlay = Form.Area("overlay", canvas, Left, PanelTop, PanelWidth, PanelHeight);
        console.loadingOverlay.Add<Image>(static veil =>
        {
            veil.Color = Style.Color("ink").Faded(0.55f);
            veil.CatchesPointer = false;
        });
        RectTransform.Make("waiting", console.loadingOverlay).Fill().Object.Add<Label>(static label =>
        {
            label.Text = "Waiting for the answer...";
            label.Size = 56;
            label.Color = Color.White;
        });
    }

    // ---- the tabs

    private static void Start(BackendTester console, Form form)
    {
        // The server name is read once, while the scene is built; null stands for the backend that
        // runs inside the game.
        form.Text($"Backend: {TavrelBack.Instance.ServerName ?? "inside the game"}. The player is logged out until you leave.", 1150);
        form.Button(console.Init);
        form.Button(console.ExitApp);
    }

    private static void PlayerLogin(BackendTester console, Form form)
    {
        form.Text("Test account", 200);
        console.playerLoginDD = form.DropDown("account", 544);
        form.Button(console.LoginPlayerUsingHubline);
        form.Text("Id", 200);
        console.hublineIdText = form.Field("id", 544);
        form.NewLine().Text("Secret", 200);
        console.hublineSecretText = form.Field("secret", 544, isMasked: true);
        form.NewLine().Text("User name", 200);
        console.usernameText = form.Field("user name", 544);
        form.Button(console.CreatePlayer);
        form.Button(console.GetRandomUsername);
        form.Button(console.GetQorUsername);
        console.loginUsingSteamContainer = form.Button(console.LoginPlayerUsingSteam).Object;
    }

    private static void PlayerData(BackendTester console, Form form)
    {
        form.Button(console.GetPlayerDetails);
        form.Button(console.GetPlayerData);
        form.Button(console.GetPlayersDataFromFBFriendsList);
        // Each pass of the loop has its own key variable, so each button sends its own record.
        // Both call the same method, hence the key in the button's name.
        foreach (string key in new[] { BackendTester.PLAYER_DATA_KEY_CUSTOMIZATION, BackendTester.PLAYER_DATA_KEY_PROGRESS })
            form.Button(() => console.SetPlayerData(key), name: $"SetPlayerData({key})");
    }

    private static void Multiplayer(BackendTester console, Form form)
    {
        form.Button(console.CheckInAsActivePlayer);
        form.Button(console.GetActivePlayers);
        form.Button(console.OfferTestAccounts);
        console.newMatchChallengerTxt = form.Text("challenger", 240);
        console.newMatchChallengerScore = form.DropDown("challenger's score", 120);
        console.newMatchChallengedTxt = form.Text("challenged", 240);
        console.newMatchChallengedScore = form.DropDown("challenged's score", 120);
        console.opponentDD = form.DropDown("opponent", 372);
        form.Button(console.CreateMatch);
        form.Button(console.GetPlayerMatches);
        // Starts without rows. MatchesListElement.AddTo puts them into such a list, and AddRow
        // takes their width from it.
        console.matchesListContainer = form.List("matches");
    }

    private static void Social(BackendTester console, Form form)
    {
        // The panels come back in the order in which they are listed here, and the code below
        // picks them by index. Swapping the two entries without swapping the indexes would show
        // the sign-in button to somebody who is signed in.
        var panels = form.Alternatives(("signed out", () => form.Button(console.FBLogin)), ("signed in", () =>
        {
            form.Button(console.FBGetFriends);
            form.Button(console.GetFBFriendsData);
            form.Button(() => console.FBLogOut(goToFBMenu: true), name: "FBLogOut");
        }));
        console.FBNotLoggedInContainer = panels[0];
        console.FBLoggedInContainer = panels[1];
        console.fbFriendsListContainer = form.List("friends");
    }

    private static void LinkError(BackendTester console, Form form)
    {
        console.FBErrorTxt = form.Text("No link has failed.", 1150, height: 90);
        // The two kinds of link conflict have separate containers. An account that belongs to
        // another player offers a choice, to load that player or to override the link; a player
        // who has another account gets only the override, under a clearer name.
        console.FBError_AccountLinkedToAnotherUserContainer = form.Group("linked to another player", () =>
        {
            form.Button(console.FBErrorLoadLinkedUser);
            form.Button(console.FBErrorLinkFBAccountOverride);
        });
        console.FBError_UserLinkedToAnotherFBAccountContainer = form.Button(console.FBErrorLinkFBAccountOverride, name: "Replace the player's link").Object;
        // Both start hidden, since no link has failed yet; the console has the two objects in its
        // fields to show the one that fits.
        console.FBError_AccountLinkedToAnotherUserContainer.Active = console.FBError_UserLinkedToAnotherFBAccountContainer.Active = false;
        form.Button(console.FBLogOutAndGoToFBMenu);
    }

    private static void GameData(BackendTester console, Form form)
    {
        form.Button(console.GetGameConfig);
        form.Button(console.GetGameConfigFromCatalog);
    }

    private static void Notifications(BackendTester console, Form form)
    {
        form.Button(console.SendPushNotification);
        form.Button(console.RegisterNotificationToken);
        form.NewLine().Button(console.ScheduleLocalNotification);
        form.Button(console.ScheduleAllLocalNotifications);
        form.Button(console.CancelAllLocalNotifications);
    }

    private static void Purchases(BackendTester console, Form form)
    {
        // As in the social tab, index 0 is the closed store and index 1 the open one, so the order
        // here and the two assignments below belong together.
        var panels = form.Alternatives(("store closed", () => form.Button(console.InitIAPs)), ("store open", () =>
        {
            form.Button(console.ListIAPProducts);
            // Wrapped in a lambda because the method takes a product; this button buys the same
            // test product each time.
            form.Button(() => console.PurchaseIAP(TestStore.ConsoleCoinsProduct), name: "PurchaseIAP");
            form.Button(console.RemoveAds);
            form.Button(console.RestorePurchases);
        }));
        console.IAPsNotInitializedContainer = panels[0];
        console.IAPsInitializedContainer = panels[1];
    }

    private static void Adverts(BackendTester console, Form form)
    {
        form.Button(console.ADSRequestAdRewarded);
        form.Button(console.ADSRequestAdInterstitial);
        form.Button(console.ADSTestSuite);
        // Only the objects of the two show buttons are kept, which allows hiding them separately
        // while the request buttons stay.
        console.ADShowBtnContainer = form.Button(console.ADSShowAdRewarded).Object;
        console.ADShowInterstitialBtnContainer = form.Button(console.ADSShowAdInterstitial).Object;
    }

    private static void WebShop(BackendTester console, Form form)
    {
        // The second handler reads the field at the click. At this point it is still null, because
        // the next statement creates the button that it shows.
        form.Button(console.OpenFenrimoShop).Clicked.Add(() => console.fenrimoMockShopOpenContainer.Active = true);
        console.fenrimoMockShopOpenContainer = form.Button(console.OnShopClosed).Object;
        console.purchaseResultContainer = form.Group("purchases", () =>
        {
            form.Button(console.ClosePurchaseResult);
            console.purchaseResultText = form.Text("purchase result", 1150, height: 700);
            console.purchaseResultText.Align = new Vector2(0, 1);
        });
    }
}
