using System.Runtime.InteropServices;
using Sevens;
using Sevens.App;
using Sevens.Backend;
using Sevens.Desktop;

Terminal.Open();
try
{
    if (Options.Read(args) is not { } options)
    {
        Terminal.ShowUnseen(); // the help or the version
        return 0;
    }

    string? folder;
    using (var platform = new DesktopPlatform(options, args))
    {
        if (Play(platform, options))
            return 0;
        folder = platform.DataFolder;
    }

    Terminal.Tell(folder == null ? "The game had to end." : $"The game had to end. {Path.Combine(folder, LogFile.Name)} says why.");
}
catch (Exception fault) when (fault is CannotStartException or FormatException)
{
    Terminal.Tell(fault.Message);
}

return 1;

// Returns false if a fault ended the game.
static bool Play(DesktopPlatform platform, Options options)
{
    string scene = options.Scene ?? Football.FirstScene;
    Game.Reset(platform);
    ServiceSettings.Current = options.Settings;
    TavrelBack.Instance.Faults = options.Faults;
    TavrelBack.Instance.Store = options.Store;
    TavrelBack.Instance.PrepareBackend();
    Football.Register();
    if (options.Scene != null || options.Debug)
        Football.RegisterDeveloperScenes();
    Chance.Seed((ulong)Time.UtcNow.Ticks); // or every start would begin with the same song
    PauseInMenu.PreferencesLoader();
    platform.OpenWindow();
    if (!Scenes.IsRegistered(scene))
        throw new FormatException($"There is no scene \"{scene}\". These exist: {string.Join(", ", Scenes.Registered)}");
    StartPicture.Show();
    Scenes.Load(scene);
    Game.AdvanceFrame(0);

    using var ended = EndOn(PosixSignal.SIGTERM);
    using var interrupted = EndOn(PosixSignal.SIGINT);
    using var terminalClosed = EndOn(PosixSignal.SIGHUP);
    var clock = new FrameClock(FrameClock.Now);
    try
    {
        while (!Game.Current.Quitting)
            Game.AdvanceFrame(clock.Next(FrameClock.Now, platform.RefreshRate));
        return true;
    }
    catch (Exception fault)
    {
        Log.Error($"The game had to end: {fault}"); // goes into the log file that players send us
        return false;
    }
}

// Treats the signal like closing the window, so that the game still saves.
static PosixSignalRegistration EndOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
{
    context.Cancel = true;
    Game.Current.MainThread.Post(Game.Quit);
    if (OperatingSystem.IsWindows() && signal != PosixSignal.SIGINT)
        Thread.Sleep(Timeout.Infinite); // Windows ends the program as soon as this returns; it allows the game 5 s to end by itself
});
