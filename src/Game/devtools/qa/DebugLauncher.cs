/*
 * Tries the social library step by step, with one button visible for each step that is possible.
 * Build makes the screen, and OnFirstFrame sets the starting state and starts the backend if
 * needed. FBInit leads through OnInitComplete, or directly if the library is ready, to Activate
 * and OnFBInitSuccess, which replaces the start button by sign-in or sign-out. After that,
 * ShowButtonFor swaps these two whenever a sign-in succeeds or the user signs out.
 */
namespace Sevens.DevTools;

/// <summary>A test panel for the social library alone: start it, sign in, sign out. Every step is logged, never the token.</summary>
public sealed class DebugLauncher : Component
{
    private static readonly string[] permissions = ["public_profile", "user_friends"];

    public SceneObject FBInitBtn = null!, FBLoginBtn = null!, FBLogoutBtn = null!;

    /// <summary>The log on the screen.</summary>
    public SceneObject DebugCanvas = null!;

    public Button HideCanvasBtn = null!;

    /// <summary>
    /// Looked up at each use and not stored, because BorrowedConnection exchanges the backend's
    /// library while this scene is open.
    /// </summary>
    private static ISocialLibrary Library => TavrelBack.Instance.Social;

    internal static void Build(SceneBuilder scene)
    {
        var canvas = Form.Screen("Social log-in");
        var form = Form.Inside(Form.Area("panel", canvas, 24, 24, 430, 1032, "panel"));
        canvas.Add<BorrowedConnection>();
        canvas.Add<DebugLauncher>(launcher =>
        {
            launcher.DebugCanvas = Form.LogPanel(canvas, 480, 24, 1416, 1032);
            launcher.FBInitBtn = form.Button(launcher.FBInit).Object;
            launcher.FBLoginBtn = form.Button(launcher.FBLogin).Object;
            launcher.FBLogoutBtn = form.Button(launcher.FBLogout).Object;
            launcher.HideCanvasBtn = form.Button(() => launcher.DebugCanvas.Active = !launcher.DebugCanvas.Active, name: "Show or hide the log");
            form.Button(DebugPanel.Leave);
        });
    }

    public void FBInit()
    {
        BackLogger.Log("=== FB INIT ===");
        BackLogger.Log($"FB.IsInitialized: {Library.IsInitialized}");
        // A library that is already running is not started twice; the panel goes straight on to
        // activation.
        if (Library.IsInitialized)
        {
            Activate();
            return;
        }

        BackLogger.Log("Initializing FB...");
        Library.Init(OnInitComplete);
    }

    public void OnFBInitSuccess()
    {
        BackLogger.Log("= FB Init Success =");
        BackLogger.Log($"FB isLoggedIn: {Library.IsLoggedIn}");
        FBInitBtn.Active = false;
        ShowButtonFor(Library.IsLoggedIn);
    }

    public void FBLogin()
    {
        BackLogger.Log("=== FB LOGIN ===");
        BackLogger.Log("FB LogInWithReadPermissions: " + string.Join(", ", permissions));
        Library.LogInWithReadPermissions(permissions, OnLoginComplete);
    }

    public void FBLogout()
    {
        BackLogger.Log("=== FB LOGOUT ===");
        Library.LogOut();
        // Signing out has no callback here, so the sign-in button returns at once.
        ShowButtonFor(isSignedIn: false);
    }

    protected override void OnFirstFrame()
    {
        DebugCanvas.Active = true;
        // Runs the toggle handler once: the log was just made active, so it ends up hidden, and
        // the first real click shows it.
        HideCanvasBtn.Clicked.Run();
        FBInitBtn.Active = true;
        FBLoginBtn.Active = false;
        FBLogoutBtn.Active = false;

        // The social network is part of our backend, which a scene that is opened directly has not started.
        if (TavrelBack.Instance.hubline == null)
            TavrelBack.Instance.Init(null);
    }

    private void OnInitComplete()
    {
        BackLogger.Log("FB initialized");
        BackLogger.Log($"FB isLoggedIn: {Library.IsLoggedIn}");
        BackLogger.Log($"FB IsInitialized: {Library.IsInitialized}");
        if (Library.CurrentAccessToken != null)
            BackLogger.Log("FB access token: present");
        // The callback alone does not prove success, so the flag is checked. On failure the start
        // button stays for another try.
        if (Library.IsInitialized)
            Activate();
        else
            BackLogger.Log("FB Error - Not initialized");
    }

    private void Activate()
    {
        Library.ActivateApp();
        OnFBInitSuccess();
    }

    private void OnLoginComplete(SocialLoginResult? result)
    {
        BackLogger.Log("= FB Login Complete =");
        // The order matters: null comes first because the other cases read the result, and an
        // error text wins over a cancellation. A result counts as success only if it has no error,
        // was not cancelled and has a raw answer.
        string? error = result switch
        {
            null => "Null response",
            { Error: not "" } => $"Error: {result.Error} | {result.RawResult}",
            { Cancelled: true } => "Cancelled: " + result.RawResult,
            { RawResult: "" } => "Empty response",
            _ => null,
        };
        BackLogger.Log(error == null ? "FB Login Success" : "FB Login Error -  " + error);
        // A failed sign-in changes no button, so it can be repeated.
        if (error == null)
            ShowButtonFor(isSignedIn: true);
    }

    private void ShowButtonFor(bool isSignedIn)
    {
        FBLoginBtn.Active = !isSignedIn;
        FBLogoutBtn.Active = isSignedIn;
    }
}
