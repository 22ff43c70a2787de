/*
 * Builds the options canvas and connects its controls to a PauseInMenu component. Choice rows step
 * through an enum with Next and then call the matching update method, while toggles call theirs
 * only when they differ from the stored setting. The credits are built separately, on a canvas
 * that the caller provides.
 */
namespace Sevens.Presentation;

/// <summary>The options, from "content/Screens/options.json". Hidden until somebody opens them.</summary>
internal static class OptionsScreen
{
    /// <param name="order">Of its canvas.</param>
    public static PauseInMenu Build(int order, SceneObject? parent = null)
    {
        var canvas = Canvas.Make("Options", order, parent).Object;
        // pauseGame.ShowOptions does nothing while this object is active, so it has to start
        // inactive.
        canvas.Active = false;
        var screen = ScreenLayout.Build("options", canvas);
        screen.First = screen.Find<Button>("difficulty");
        return canvas.Add<PauseInMenu>(options =>
        {
            options.device = screen.Find<Image>("device");
            options.difficulty_text = Row("difficulty", by => options.selected_difficulty = Next(options.selected_difficulty, by), options.updateDifficulty);
            options.duration_text = Row("duration", by => options.selected_duration = Next(options.selected_duration, by), options.updateDuration);
            options.controller_text = Row("controller", by => options.selected_controller = Next(options.selected_controller, by), options.updateController);
            options.vhs_text = Row("vhs", by => options.selected_vhs = Next(options.selected_vhs, by), options.updateVHS);
            options.language_text = Row("language", by => options.selected_language = Next(options.selected_language, by), options.updateLanguage);
            options.powerups = screen.Find<Toggle>("powerups");
            options.powerups.Changed += on =>
            {
                // A change that only reports the stored value must not apply the setting again.
                if (on == options.selected_powerups)
                    return;
                options.selected_powerups = on;
                options.updatePowerUps();
            };
            options.sound = screen.Find<Toggle>("sound");
            options.sound.Changed += on =>
            {
                // updateMusic is given no value, so it is called only if the toggle and the stored
                // setting disagree.
                if (on != matchData.Instance.music)
                    options.updateMusic();
            };
            screen.Find<Button>("credits").Clicked.Add(options.ShowCredits);
        });

        // Connects one row and returns its "choice" label, which the component keeps for showing
        // the value.
        Label Row(string name, Action<int> step, Action apply)
        {
            var row = screen.Find<Button>(name);
            // The new value is stored first, because apply takes no argument.
            row.Object.Add<ChoiceRow>().Step = by =>
            {
                step(by);
                apply();
            };
            // A click counts as one step forward and takes the same path as any other step.
            row.Clicked.Add(() => row.Object.Get<ChoiceRow>()!.Step(1));
            return ScreenLayout.Find<Label>(row.Object, "choice");
        }
    }

    public static SceneObject BuildCredits(SceneObject canvas)
    {
        var credits = ScreenLayout.Build("credits", canvas).Object;
        credits.Active = false;
        credits.Add<ReadsDevices>();
        return credits;
    }

    /// <summary>
    /// Wraps round at both ends. With three values, one step back from index 0 gives (0 - 1 + 3) %
    /// 3 = 2, and one step on from index 2 gives 4 - 1 = 3, then 3 % 3 = 0 after the added length
    /// drops out. A step back may not exceed the number of values, or the index could become
    /// negative.
    /// </summary>
    private static T Next<T>(T now, int by) where T : struct, Enum
    {
        var all = Enum.GetValues<T>();
        return all[(Array.IndexOf(all, now) + by + all.Length) % all.Length];
    }
}
