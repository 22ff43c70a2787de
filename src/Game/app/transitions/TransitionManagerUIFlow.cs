/*
 * Turns rows of special menu transitions into dictionaries with text keys. GetAllData merges the
 * enter and leave rows into one table, GetScreenData makes one for pairs of screens, and both
 * leave repeated keys to FirstOfEachKey. Each call builds a new dictionary, so later edits of the
 * rows don't reach a table already returned.
 */
namespace Sevens.App;

/// <summary>How a piece of the menu enters or leaves.</summary>
public enum TransitionUIID
{
    default_enter, default_leave, fade_leave, fade_enter, leave_up_down, enter_up_down, from_up, from_down, from_left, from_right, to_up, to_down, to_left, to_right,
}

/// <summary>
/// A row that sets no transition gets none, because it is the value 0.
/// </summary>
public enum TransitionScreen2ScreenUIID { none, fade }

/// <summary>The table of special transitions between menu screens: "content/UITransitions".</summary>
public sealed class TransitionManagerUIFlow
{
    public InAnimation[] inAnimation = [];
    public OutAnimation[] outAnimation = [];
    public ScreenFadeTransition[] screenFadeTransition = [];

    /// <summary>Keyed "screen_component" for entering and "screenOut_component_screen" for leaving.</summary>
    public Dictionary<string, TransitionUIID> GetAllData() => FirstOfEachKey("special transition ",
        inAnimation.Select(static row => ($"{row.screen}_{row.component}", row.transition))
            .Concat(outAnimation.Select(static row => ($"{row.screenOut}_{row.component}_{row.screen}", row.transition))));

    /// <summary>Keyed "screenOut_screen".</summary>
    public Dictionary<string, TransitionScreen2ScreenUIID> GetScreenData() =>
        FirstOfEachKey("screen transition ", screenFadeTransition.Select(static row => ($"{row.screenOut}_{row.screen}", row.transition)));

    /// <summary>
    /// The earliest row wins: if two rows give the same key, first with from_up and then with
    /// to_up, TryAdd refuses the second, and the table keeps from_up without another log line.
    /// </summary>
    private static Dictionary<string, T> FirstOfEachKey<T>(string logPrefix, IEnumerable<(string Key, T Transition)> rows)
    {
        var table = new Dictionary<string, T>();
        foreach (var (key, transition) in rows)
        {
            if (table.TryAdd(key, transition))
                Log.Info(logPrefix + key);
        }

        return table;
    }

    public sealed class InAnimation
    {
        public ScreensUIID screen;
        public TransitionUIID transition;
        public ComponentUIID component;
    }

    /// <summary>
    /// Leaving depends on both screens, so the same component can leave differently according to
    /// the screen that comes next.
    /// </summary>
    public sealed class OutAnimation
    {
        public ScreensUIID screenOut;
        public ComponentUIID component;
        public TransitionUIID transition;
        public ScreensUIID screen;
    }

    public sealed class ScreenFadeTransition
    {
        public ScreensUIID screenOut;
        public TransitionScreen2ScreenUIID transition;
        public ScreensUIID screen;
    }
}
