/*
 * Plays a scene without a screen and saves chosen moments of it as one PNG. The game is advanced
 * in fixed steps with rendering off, and at each moment a single frame is rendered and added to
 * the Sheet. Bad input ends with a message on the error stream and exit code 1.
 */
using Sevens;
using Sevens.App;
using Sevens.Backend;
using Sevens.Picture;

const double FrameTime = 1 / 60.0;

Options? options;
try
{
    options = Options.Read(args);
}
catch (FormatException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

if (options == null)
    return 0;
if (options.WantsList)
{
    Football.Register();
    Football.RegisterDeveloperScenes();
    Console.WriteLine(string.Join('\n', Scenes.Registered));
    return 0;
}

using var platform = new PicturePlatform(options.Width, options.Height) { CommandLine = args };
Game.Reset(platform);
Football.Register();
Football.RegisterDeveloperScenes();
if (!Scenes.IsRegistered(options.Scene))
{
    Console.Error.WriteLine($"There is no scene \"{options.Scene}\". These exist: {string.Join(", ", Scenes.Registered)}");
    return 1;
}

Texts.Language = options.Language;
TavrelBack.Instance.Store = options.Store;
bool isStarted = !options.StartsServices;
if (!isStarted)
    TavrelBack.Instance.Init(_ => isStarted = true);
while (!isStarted)
    Game.AdvanceFrame(FrameTime);

// Seeded after the services have started, so that the number of frames they took does not change
// the scene's random numbers.
Chance.Seed(options.Seed);
var load = Scenes.Load(options.Scene);
GlobalFlags.SetFlag(GlobalFlags.flagtype.showedSurpriseOrCoins, ""); // or the welcome pop-up would cover the start screen
// Frames of zero length let loading finish without using up game time.
while (!load.Done || LoadMultipleScenes.Current is { IsLoaded: false })
    Game.AdvanceFrame(0);
foreach (string popUp in options.PopUps)
{
    if (LoadMultipleScenes.Current?.OpenPopUp(popUp) != null)
        continue;
    Console.Error.WriteLine($"\"{options.Scene}\" has no pop-up \"{popUp}\".");
    return 1;
}

var spectator = options.From is { } eye ? new Spectator(eye, options) : null;

var sheet = new Sheet(options);
double passed = 0;
platform.Script = devices => Array.ForEach(options.Presses, press => press.Play(devices, (float)passed));
foreach (float moment in options.Moments.Order())
{
    // Half a frame of tolerance absorbs rounding in the sum: moment 1 is reached after 60 frames,
    // not 61.
    while (passed < moment - FrameTime / 2)
    {
        Game.AdvanceFrame(FrameTime);
        passed += Time.Scale > 0 ? Time.Delta : FrameTime; // game time stops if a scripted key has paused the game
    }

    if (spectator?.Look() == false)
    {
        Console.Error.WriteLine($"--follow needs a match, and at {moment} s there is none.");
        return 1;
    }

    // This frame has zero length, so the picture shows the very moment reached.
    platform.IsLooking = true;
    Game.AdvanceFrame(0);
    platform.IsLooking = false;
    sheet.Add(platform.ReadPixels());
}

sheet.Save(options.File);
return 0;
