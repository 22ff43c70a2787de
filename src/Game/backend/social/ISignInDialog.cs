namespace Sevens.Backend;

/// <summary>Why the sign-in dialog asks again.</summary>
public enum SignInProblem
{
    /// <summary>It asks for the first time, or the player did not want to register the name.</summary>
    None,

    WrongPassword,

    /// <summary>Five wrong passwords block a name for a minute; a server also limits the attempts of one address.</summary>
    TooManyAttempts,

    /// <summary>Registering was refused: the password has fewer than 8 characters, or the name is malformed or has just been taken.</summary>
    CannotRegister,

    /// <summary>The backend did not answer, or had a temporary error.</summary>
    NoConnection,
}

/// <summary>The dialog of <see cref="OwnSocialLibrary"/>. Answer each question once; between an answer and the next call the backend is being asked.</summary>
public interface ISignInDialog
{
    /// <param name="entered">Gets name and password.</param>
    void Ask(SignInProblem problem, Action<string, string> entered, Action cancelled);

    /// <summary>Nobody has this name yet. On "no" the dialog is asked for name and password again.</summary>
    void AskToRegister(string name, Action<bool> answered);

    /// <summary>The sign-in has succeeded or was cancelled.</summary>
    void Close();
}
