/*
 * Checks screens that are built from descriptions, both those in the Screens folder and a small
 * one written in the test. The first test builds and paints the files in turn and wants an empty
 * log; the second builds three rows, finds them by name and works them with keys and mouse. Both
 * need the constructor's reset, for a fresh log and a focus that is not left over.
 */
namespace Sevens.EngineTests;

public sealed class ScreenTests
{
    public ScreenTests() => Game.Reset();

    [Fact]
    public void Every_screen_file_can_be_built()
    {
        var lines = ((HeadlessPlatform)Game.Current.Platform).LogLines;
        foreach (string file in Directory.GetFiles(Path.Combine(Game.Current.Platform.ContentFolder!, "Screens")))
        {
            var canvas = Canvas.Make(file).Object;
            ScreenLayout.Build(Path.GetFileNameWithoutExtension(file), canvas);
            Game.Current.Interface.Paint();
            canvas.Destroy();
            // The log is not emptied between files, but the first line in it ends the test, so the
            // message names the file that caused it. What destroying the canvas logs counts too.
            Assert.True(lines.Count == 0, $"{file}: {string.Join('\n', lines)}");
        }
    }

    [Fact]
    public void Code_finds_controls_by_name_and_players_use_them()
    {
        var screen = RectTransform.Make("screen", Canvas.Make("Settings").Object).Fill().Object.Add<ScreenLayout>();
        // The first slider has no name of its own and is found by the key of its text,
        // "settings/music". Positions count downwards from the top, so music stands above crowd.
        new ScreenBuilder(screen).Build(ScreenItem.ReadAll("""
            [{"control": "slider", "piece": "row", "at": [32, 42], "size": [1056, 92], "parts": [
               {"text": "Music", "key": "settings/music", "at": [44, 21], "size": [460, 52], "height": 42}, {"slider": 0.45, "at": [544, 38], "size": [440, 16]}]},
             {"name": "settings/crowd", "control": "slider", "first": true, "piece": "row", "at": [32, 158], "size": [1056, 92], "parts": [
               {"slider": 0.8, "at": [544, 38], "size": [440, 16]}]},
             {"name": "settings/rumble", "control": "switch", "piece": "row", "at": [32, 274], "size": [1056, 92], "parts": [
               {"switch": true, "at": [920, 24], "size": [104, 44]}]}]
            """));
        Focus.Current = screen.First;
        Assert.Same(screen.Find<Slider>("settings/crowd"), screen.First);

        // Right takes crowd from 0.8 to 0.9, Up goes to music, and Left takes it from 0.45 to
        // 0.35. Two Downs lead to rumble, the third finds nothing below, and Enter switches it
        // off.
        Press(Key.Right, Key.Up, Key.Left, Key.Down, Key.Down, Key.Down, Key.Enter);
        Assert.Equal(0.9f, screen.Find<Slider>("settings/crowd").Value, 0.001f);
        Assert.Equal(0.35f, screen.Find<Slider>("settings/music").Value, 0.001f);
        Assert.False(screen.Find<Toggle>("settings/rumble").IsOn);

        // The middle of the track, which lies on the row.
        var track = CanvasPainter.ScreenArea(screen.Find<Slider>("settings/music").Track!);
        Flat.Click(track.Center.X, track.Center.Y);
        Assert.Equal(0.5f, screen.Find<Slider>("settings/music").Value, 0.001f);

        // A misspelt name must not return null but fail with a message that gives the right one.
        var mistake = Assert.Throws<ArgumentException>(() => screen.Find<Toggle>("settings/rumbel"));
        Assert.Contains("\"settings/rumble\"", mistake.Message);
    }

    private static void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Controls.Devices.KeyDown(key);
            Game.AdvanceFrame(0.02);
            Controls.Devices.KeyUp(key);
            Game.AdvanceFrame(0.02);
        }
    }
}
