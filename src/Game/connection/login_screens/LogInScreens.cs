/*
 * Tells the menu how to build the account screens and connects their buttons. Register hands over
 * the builders, extends existing pieces and installs the sign-in dialog. The log-in screen and
 * both conflict screens get a FacebookScreenHandler from AddHandler, and their buttons call its
 * methods. The conflict screens share BuildConflict and differ in their layout, their buttons and
 * whether there is a second card.
 */
namespace Sevens.Connection;

/// <summary>Builds the log-in screen, its two conflict screens and the pop-up that invites to sign in, and adds their buttons to the settings.</summary>
internal static class LogInScreens
{
    private const int BusyOrder = 5;

    public static void Register()
    {
        MenuScene.AddPiece(ComponentUIID.facebook_login_title, static piece => piece.Layout("facebook_login_title").Object.Add<LogInTitle>());
        MenuScene.AddPiece(ComponentUIID.facebook_login, BuildLogIn);
        MenuScene.AddPiece(ComponentUIID.facebook_account_linked_to_anotherone, BuildTwoCaptains);
        MenuScene.AddPiece(ComponentUIID.facebook_account_ussed, BuildTwoNames);
        MenuScene.AddPopUp(PopUpUIID.popupJoinFacebook, BuildInvitation);
        // Has neither button nor promise here: it is added only to pay or drop a reward that was
        // armed on the log-in screen.
        MenuScene.Extend(ComponentUIID.main_buttons, static piece => piece.Root.Add<FBLogin_Button>());
        MenuScene.Extend(ComponentUIID.character_customization_mode_title, static piece => piece.Root.Add<FBLogin_Button>()); // a newcomer signs in, and sees his locker next
        MenuScene.Extend(PopUpUIID.popupSettings, ExtendSettings);
        // The dialog builds its screen only when Ask is called, so nothing appears yet.
        TavrelBack.Instance.SignInDialog = new SignInDialog();
    }

    private static void ExtendSettings(MenuPiece popUp)
    {
        var rows = ScreenLayout.Build("popupSettings_account", popUp.Place("popupSettings_general"));
        var signIn = rows.Find<Button>("account/sign in");
        var signOut = rows.Find<Button>("account/sign out and quit");
        // Only hides the sign-in button from those who are signed in. Its OnClick is not
        // connected, because this press merely opens the log-in screen, and the reward is armed by
        // the button there.
        rows.Object.Add<FBLogin_Button>(it => it.button = signIn);
        signIn.Clicked.Add(rows.Object.Add<FBButtonHandler>().OnClick);
        signOut.Clicked.Add(rows.Object.Add<SignOutButton>(it => it.button = signOut).OnClick);
    }

    private static void BuildLogIn(MenuPiece piece)
    {
        piece.Layout("log_in");
        piece.Find<Label>("account/reward").Values = [$"{ValuesUtility.Instance.billsforFBLogin}"];
        piece.Root.Add<GoToScreenUI>(static next =>
        {
            // Valid for the moment of building; FacebookScreenHandler.OnMenuReady reads it again.
            next.gotoScreen = SocialLogIn.NextScreen;
            next.setGameMode = false;
            next.setAsLastScreen = false;
        });
        var handler = AddHandler(piece);

        // No button: this screen offers the sign-in to newcomers too.
        var reward = piece.Root.Add<FBLogin_Button>(it => it.promise = piece.Place("promise"));
        var signIn = piece.Find<Button>("account/sign in");
        signIn.Clicked.Add(() =>
        {
            // With nothing left to sign in to, the button just leads on, as "menu/no" does.
            if (TavrelBack.Instance.IsLoggedInToAppleOrFacebook())
            {
                handler.OnPlayAsGuest();
                return;
            }

            // Armed before the sign-in starts, so the flag is set by the time a success leads to
            // the next screen. After a failure the next FBLogin_Button to be enabled drops it.
            reward.OnClick();
            handler.OnFacebookLogin();
        });
        piece.Back(piece.Find<Button>("menu/no")).Clicked.Add(handler.OnPlayAsGuest);
    }

    private static void BuildTwoCaptains(MenuPiece piece)
    {
        var handler = BuildConflict(piece, "account_choice", hasOtherCaptain: true);
        piece.Find<Button>("account/mine").Clicked.Add(handler.OnLinkFBToThisUser);
        piece.Find<Button>("account/other").Clicked.Add(handler.OnLoginLinkedUser);
        piece.Back(handler.OnLeaveConflict);
    }

    private static void BuildTwoNames(MenuPiece piece)
    {
        var handler = BuildConflict(piece, "account_move", hasOtherCaptain: false);
        piece.Find<Button>("account/move").Clicked.Add(handler.OnLinkFBToThisUser);
        piece.Back(piece.Find<Button>("menu/back")).Clicked.Add(handler.OnLeaveConflict);
    }

    /// <summary>
    /// Builds what both conflict screens have in common and returns the handler, to which the
    /// caller connects its own buttons.
    /// </summary>
    private static FacebookScreenHandler BuildConflict(MenuPiece piece, string file, bool hasOtherCaptain)
    {
        var layout = piece.Layout(file);
        var own = piece.Place("own");
        // Null makes CaptainChoice stop after its own card and the name of the linked account.
        var other = hasOtherCaptain ? piece.Place("other") : null;
        FigureView.AddTo(ScreenLayout.FindPlace(own, "captain"), turn: -16);
        // CaptainChoice dresses this figure from the other captain's profile, or hides it when
        // there is none.
        if (other != null)
            FigureView.AddTo(ScreenLayout.FindPlace(other, "captain"), turn: -16, isCaptain: false);
        piece.Root.Add<CaptainChoice>(choice =>
        {
            // CaptainChoice reads these fields as soon as it is enabled. Only otherCard may be
            // null.
            choice.ownCard = own;
            choice.otherCard = other;
            choice.explanation = piece.Find<Label>("explanation");
            choice.layout = layout;
        });
        piece.Root.Add<loginText>(note =>
        {
            note.loginObject = piece.Place("reward");
            note.reward = piece.Find<Label>("bills");
        });
        return AddHandler(piece);
    }

    /// <summary>
    /// Adds the handler together with its busy indicator. The handler needs loading from its first
    /// frame on, so the two are made as a pair.
    /// </summary>
    private static FacebookScreenHandler AddHandler(MenuPiece piece)
    {
        var busy = Canvas.Make("Busy", BusyOrder, piece.Root).Object;
        // Hidden before it is filled; FacebookScreenHandler shows it while a sign-in runs or
        // Social is busy.
        busy.Active = false;
        ScreenLayout.Build("connection_busy", busy);
        busy.Add<PopUpSelectButtonHandler>();
        return piece.Root.Add<FacebookScreenHandler>(handler => handler.loading = busy);
    }

    /// <summary>
    /// The sign-in button only opens the log-in screen, through FBButtonHandler, so the reward is
    /// not armed here either.
    /// </summary>
    private static void BuildInvitation(MenuPiece popUp)
    {
        popUp.Layout("popupJoinFacebook");
        popUp.Find<Button>("account/sign in").Clicked.Add(popUp.Root.Add<FBButtonHandler>().OnClick);
        popUp.Close(popUp.Back(popUp.Find<Button>("menu/no")));
    }
}
