using System.Runtime.InteropServices;
using Sevens;
using Sevens.Desktop;

try
{
    var options = Options.Read(args);
    if (options.Answer != null)
    {
        Console.WriteLine(options.Answer);
        return 0;
    }

    using var platform = new DesktopPlatform(options, args);
    Game.Reset(platform);
    Football.Register();
    platform.RestoreWindow();
    using var ended = EndOn(PosixSignal.SIGTERM);
    using var interrupted = EndOn(PosixSignal.SIGINT);
    Scenes.Load(options.Scene ?? Football.FirstScene);

    var clock = new FrameClock(FrameClock.Now);
    while (!Game.Current.Quitting)
        Game.AdvanceFrame(clock.Next(FrameClock.Now, platform.RefreshRate));
    return 0;
}
catch (Exception fault) when (fault is DeviceMissingException or FormatException)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

// As if the window was closed: the game still writes its files.
static PosixSignalRegistration EndOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
{
    context.Cancel = true;
    Game.Current.Arrivals.Post(Game.Quit);
});
