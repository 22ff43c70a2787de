/*
 * Leads the player through the name and password steps. Ask stores the callbacks, builds the
 * screen if none is alive and shows the step that fits the problem; GoOn checks the length, moves
 * from name to password and hands both to entered. That callback is also the lock: while it is
 * null, GoOn and GoBack ignore presses, until the backend calls Ask again or Close.
 */
namespace Sevens.Connection;

/// <summary>Asks for the name, then for the password, on a screen of its own above whatever asked for the sign-in. A scene change destroys it.</summary>
internal sealed class SignInDialog : ISignInDialog
{
    // The name becomes the captain's.
    private const int FewestLetters = NameEditor.FewestLetters, MostLetters = NameEditor.MostLetters;
    /// <summary>
    /// Seven characters bring up the complaint, eight are sent. The upper limit is left to the
    /// letter board.
    /// </summary>
    private const int ShortestPassword = 8, LongestPassword = 32;
    private const int Order = 800;

    /// <summary>
    /// May still refer to a screen that a scene change has destroyed, so Ask and AskToRegister test
    /// IsAlive and not just null.
    /// </summary>
    private MenuPiece? piece;
    private LetterBoard letters = null!;
    private string name = "";
    private bool asksPassword;
    private bool isTooShort;

    private string UsualHelp => asksPassword ? "account/password help" : "account/name help";

    // Null while the backend is asked.
    private Action<string, string>? entered;
    private Action cancelled = null!;

    public void Ask(SignInProblem problem, Action<string, string> entered, Action cancelled)
    {
        this.entered = entered;
        this.cancelled = cancelled;
        if (piece?.Root.IsAlive != true)
            Build();
        // The first three problems return to the password step and keep the name. Anything else
        // starts at the name, and a problem without a text of its own shows the usual help.
        Show(problem is SignInProblem.WrongPassword or SignInProblem.TooManyAttempts or SignInProblem.NoConnection, problem switch
        {
            SignInProblem.WrongPassword => "account/wrong password",
            SignInProblem.TooManyAttempts => "account/too many",
            SignInProblem.CannotRegister => "account/cannot register",
            SignInProblem.NoConnection => "No Internet connection",
            _ => null,
        });
    }

    public void AskToRegister(string name, Action<bool> answered)
    {
        // The question needs the ConnectionPopUps that Build put on the screen, so it is asked
        // only while that screen lives.
        if (piece?.Root.IsAlive == true)
            piece.Root.Get<ConnectionPopUps>()!.Ask("account/register question", StrangerProfile.Name(name), answered);
    }

    public void Close()
    {
        piece?.Root.Destroy();
        piece = null;
        // Forgotten here, so the next sign-in starts with an empty name; between two calls of Ask
        // it is kept.
        name = "";
        Controls.LetGo();
    }

    private void Build()
    {
        piece = new MenuPiece("Sign-in", isPopUp: true);
        piece.Canvas.Order = Order;
        piece.Layout("sign_in");
        piece.Root.Add<ConnectionPopUps>();
        letters = LetterBoard.AddTo(piece.FindPlace("letters"), LetterBoard.NameKeys);
        letters.done = piece.Find<Button>("menu/go on");
        letters.count = piece.Find<Label>("count");
        letters.done.Clicked.Add(GoOn);
        letters.Changed += ClearComplaint;
        piece.On("Options", GoOn);
        piece.Back(piece.Find<Button>("menu/back")).Clicked.Add(GoBack);
        piece.Root.Active = true;
        NavigableButttonManager.Instance.Enable(true);
    }

    /// <param name="helpKey">What the coach says in place of his usual help.</param>
    private void Show(bool password, string? helpKey = null)
    {
        asksPassword = password;
        piece!.Find<Label>("title").Key = password ? "account/ask password" : "account/ask name";
        // With the flag down, ClearComplaint lets helpKey stand while the player types, so "wrong
        // password" does not vanish at the first letter.
        isTooShort = false;
        Say(helpKey ?? UsualHelp);
        letters.ChangeKeys(password ? LetterBoard.AllKeys : LetterBoard.NameKeys);
        piece.Root.Get<PopUpSelectButtonHandler>()!.Select = letters.MiddleKey;
        // Going back offers the name again for editing, but the password has to be typed anew at
        // each showing.
        letters.Edit(piece.Find<Label>("line"), password ? "" : name, password ? LongestPassword : MostLetters, masked: password);
    }

    private void Say(string key, params string[] values) => piece!.Find<Label>("help").Say(key, values);

    private void GoOn()
    {
        if (entered is not { } send)
            return;
        if (asksPassword && letters.Text.Length >= ShortestPassword)
        {
            // Taken as typed, while the name is trimmed. It must be read before Show, which
            // empties the line.
            string password = letters.Text;
            // Cleared before send is called: send may lead straight to a new Ask, and clearing
            // afterwards would wipe out the callback it has just stored.
            entered = null;
            Show(password: true, "connection/busy");
            send(name, password);
        }
        else if (asksPassword)
        {
            isTooShort = true;
            Say("account/short password", $"{ShortestPassword}");
        }
        else if (letters.Text.Trim().Length >= FewestLetters)
        {
            name = letters.Text.Trim();
            Show(password: true);
        }
        else
        {
            isTooShort = true;
            Say("captain/name length", $"{FewestLetters}", $"{MostLetters}");
        }
    }

    /// <summary>
    /// Runs at each change of the line, but restores the usual help only after a complaint about
    /// the length.
    /// </summary>
    private void ClearComplaint(string text)
    {
        if (!isTooShort)
            return;
        isTooShort = false;
        Say(UsualHelp);
    }

    private void GoBack()
    {
        if (entered == null)
            return;
        // From the password one step back leads to the name; from the name it ends the sign-in.
        if (asksPassword)
        {
            Show(password: false);
            return;
        }

        // Locks the dialog first, so a second press cannot cancel twice. The screen itself stays
        // until Close.
        entered = null;
        cancelled();
    }
}
