using Sevens;
using Sevens.Picture;

const double FrameTime = 1 / 60.0;

Wishes wishes;
try
{
    wishes = Wishes.Read(args);
}
catch (FormatException fault)
{
    Console.Error.WriteLine(fault.Message + "\n\n" + Wishes.Help);
    return 1;
}

if (wishes.WantsList)
{
    Football.Register();
    Console.WriteLine(string.Join('\n', Scenes.Registered));
    return 0;
}

using var platform = new PicturePlatform(wishes.Width, wishes.Height);
Game.Reset(platform);
Football.Register();
if (!Scenes.IsRegistered(wishes.Scene))
{
    Console.Error.WriteLine($"There is no scene \"{wishes.Scene}\". These exist: {string.Join(", ", Scenes.Registered)}");
    return 1;
}

Chance.Seed(wishes.Seed);
var load = Scenes.Load(wishes.Scene);
while (!load.Done)
    Game.AdvanceFrame(0);
var spectator = wishes.From is { } eye ? new Spectator(eye, wishes) : null;

var sheet = new Sheet(wishes);
double passed = 0;
platform.Script = devices => Array.ForEach(wishes.Presses, press => press.Play(devices, (float)passed));
foreach (float moment in wishes.Moments.Order())
{
    while (passed < moment - FrameTime / 2)
    {
        Game.AdvanceFrame(FrameTime);
        passed += Time.Scale > 0 ? Time.Delta : FrameTime; // somebody may have pressed pause
    }

    spectator?.Look();
    platform.IsLooking = true;
    Game.AdvanceFrame(0);
    platform.IsLooking = false;
    sheet.Add(platform.ReadPixels());
}

sheet.Save(wishes.File);
return 0;
