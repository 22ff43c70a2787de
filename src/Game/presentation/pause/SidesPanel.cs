/*
 * Builds the inactive canvas on which players change sides and fills a playerSelectIngame with its
 * parts. The parts of the four seats go into parallel arrays, and pauseGame.Sides activates the
 * canvas that Build returns.
 */
namespace Sevens.Presentation;

/// <summary>Builds the pause menu's panel for changing sides, from "content/Screens/pause_sides.json".</summary>
internal static class SidesPanel
{
    public static SceneObject Build(int order, SceneObject managers, pauseGame pause)
    {
        var canvas = Canvas.Make("Sides", order, managers).Object;
        canvas.Active = false;
        canvas.Add<ReadsDevices>();
        var screen = ScreenLayout.Build("pause_sides", canvas);
        HintBar.AddTo(canvas);
        // Seats are numbered from 1 in the layout but from 0 in the arrays: "seat 1" is index 0
        // and "seat 4" index 3.
        var seats = Enumerable.Range(1, 4).Select(number => ScreenLayout.FindPlace(canvas, $"seat {number}").Object).ToArray();
        canvas.Add<playerSelectIngame>(sides =>
        {
            sides.PauseMenu = pause;
            sides.controllersMan = pause.controllersMan;
            sides.banderaHome = screen.Find<Image>("home flag");
            sides.banderaAway = screen.Find<Image>("away flag");
            sides.countryTextHome = screen.Find<Label>("home name");
            sides.countryTextAway = screen.Find<Label>("away name");
            // The part names repeat in each seat, so the search starts at the seat and not at the
            // canvas. ConvertAll keeps the order, so one index means the same seat in all five
            // arrays.
            sides.joysticks = Array.ConvertAll(seats, static seat => ScreenLayout.FindPlace(seat, "person"));
            sides.joysticksDisabled = Array.ConvertAll(seats, static seat => ScreenLayout.FindPlace(seat, "absent").Object);
            sides.devices = Array.ConvertAll(seats, static seat => ScreenLayout.Find<Image>(seat, "device"));
            sides.leftArrows = Array.ConvertAll(seats, static seat => ScreenLayout.Find<Button>(seat, "Left"));
            sides.rightArrows = Array.ConvertAll(seats, static seat => ScreenLayout.Find<Button>(seat, "Right"));
        });
        return canvas;
    }
}
