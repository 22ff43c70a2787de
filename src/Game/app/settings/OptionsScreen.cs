/*
 * Joins the widgets of a loaded layout to a PauseInMenu, which holds the selected values and
 * applies them. Build makes the full screen and calls AddRows for the rows that the pop-up has as
 * well, then adds the device icon, the language row and the credits button. A press on a row first
 * changes the selected value, then runs the matching update method, which stores it and refreshes
 * the widgets.
 */
namespace Sevens.App;

/// <summary>Builds the match's settings, from "content/Screens/options.json", and what they share with <see cref="SettingsPopUp"/>.</summary>
internal static class OptionsScreen
{
    /// <summary>The screen starts hidden.</summary>
    /// <param name="order">The sort order of its canvas.</param>
    public static PauseInMenu Build(int order, SceneObject? parent = null)
    {
        var canvas = Canvas.Make("Options", order, parent).Object;
        // Must precede AddRows: once enabled, PauseInMenu writes to its labels, so they have to be
        // assigned before that.
        canvas.Active = false;
        var screen = ScreenLayout.Build("options", canvas);
        screen.First = screen.Find<Button>("difficulty");
        HintBar.AddTo(canvas);
        var options = AddRows(canvas, screen.Object);
        options.device = screen.Find<Image>("device");
        options.language_text = Row(canvas, "language", by => options.selected_language = Next(options.selected_language, by), options.updateLanguage);
        screen.Find<Button>("credits").Clicked.Add(options.ShowCredits);
        return options;
    }

    /// <summary>Wires the rows that the pause and the settings pop-up share.</summary>
    /// <param name="owner">The object that gets the component. It must be inactive.</param>
    public static PauseInMenu AddRows(SceneObject owner, SceneObject screen) => owner.Add<PauseInMenu>(options =>
    {
        options.panel = screen;
        options.difficulty_text = Row(screen, "difficulty", by => options.selected_difficulty = Next(options.selected_difficulty, by), options.updateDifficulty);
        options.duration_text = Row(screen, "duration", by => options.selected_duration = Next(options.selected_duration, by), options.updateDuration);
        options.controller_text = Row(screen, "controller", by => options.selected_controller = Next(options.selected_controller, by), options.updateController);
        options.vhs_text = Row(screen, "vhs", by => options.selected_vhs = Next(options.selected_vhs, by), options.updateVHS);

        options.powerups = ScreenLayout.Find<Toggle>(screen, "powerups");
        options.powerups.Object.Active = DebugMode.IsOn; // the meters grant nothing, so only developers see them
        options.powerups.Changed += on =>
        {
            // The update method ends by setting IsOn again; a value that is already selected must
            // not be applied anew.
            if (on == options.selected_powerups)
                return;
            options.selected_powerups = on;
            options.updatePowerUps();
        };

        options.sound = ScreenLayout.Find<Toggle>(screen, "sound");
        options.sound.Changed += on =>
        {
            // updateMusic flips the stored setting instead of taking a value, so it may run only
            // when the toggle differs from it.
            if (on != matchData.Instance.music)
                options.updateMusic();
        };
    });

    /// <returns>The label that shows the choice.</returns>
    private static Label Row(SceneObject screen, string name, Action<int> step, Action apply)
    {
        var button = ScreenLayout.Find<Button>(screen, name);
        var row = button.Object.Add<ChoiceRow>();
        row.Step = by =>
        {
            // The order matters, since apply reads the selected value that step has just changed.
            step(by);
            apply();
        };
        var choice = ScreenLayout.Find<Label>(button.Object, "choice");
        button.Clicked.Add(() => row.Step(IsClickOnLeftArrow((RectTransform)choice.Transform.Parent!) ? -1 : 1));
        return choice;
    }

    /// <summary>
    /// Only a field whose Area.X is negative can match: with -100, x must lie between -100 and -50.
    /// Without a touch the result is false, so the row steps forward.
    /// </summary>
    private static bool IsClickOnLeftArrow(RectTransform field) =>
        Pointer.Touches is [var touch, ..] && field.ToLocal(new Vector3(touch.Position, 0)).X is var x && x > field.Area.X && x < field.Area.X / 2;

    public static SceneObject BuildCredits(SceneObject canvas)
    {
        var credits = ScreenLayout.Build("credits", canvas).Object;
        credits.Active = false;
        credits.Add<ReadsDevices>();
        var coaches = new List<Figure>();
        credits.GetAllBelow(coaches, hidden: true);
        coaches.ForEach(static coach => coach.RealTime = true); // a paused match has stopped the game's time
        return credits;
    }

    private static T Next<T>(T now, int by) where T : struct, Enum
    {
        // Wraps at both ends. With four values, index 3 and +1 give 8 % 4 = 0; index 0 and -1 give
        // 3 % 4 = 3. Adding the length keeps the remainder from being negative for a step of -1.
        var all = Enum.GetValues<T>();
        return all[(Array.IndexOf(all, now) + by + all.Length) % all.Length];
    }
}
