namespace Sevens.Simulate;

/// <summary>
/// Monkey testing: starts the game on empty data and presses at random, preferring what he has not tried. Now and then
/// he waits, moves the clock on, restarts the game or heads for the start screen.
/// </summary>
public sealed class Wanderer
{
    /// <summary>A place from which the start screen is not reached within so many presses is a dead end.</summary>
    private const int PressesToGetHome = 200;

    // Each happens once in so many turns, on average.
    private const int RestartEvery = 500, GoHomeEvery = 200, MoveClockEvery = 120, WaitEvery = 40, FumbleEvery = 10, HurryEvery = 8, PauseEvery = 80, SkipAdvertEvery = 3, PlugEvery = 25, TakePadEvery = 10, LeaveSofaEvery = 25;

    private const int MostHoursSkipped = 30;

    /// <summary>The controls of one parent together weigh no more than so many single ones.</summary>
    private const float MostPerGroup = 5;

    private readonly Options options;
    private readonly WanderReport report;
    private readonly WanderSession session;
    private readonly Hands hands;
    private readonly FaultChecks checks;
    private readonly Dice dice;

    /// <summary>How often each action and control was tried, by place and name.</summary>
    private readonly Dictionary<string, int> tries = [];

    private Wanderer(Options options, WanderReport report, WanderSession session)
    {
        this.options = options;
        this.report = report;
        this.session = session;
        dice = new Dice(report.Seed);
        hands = new Hands(session, options, report, dice);
        checks = new FaultChecks(session);
    }

    private static bool IsHome => WanderSession.Screen == nameof(ScreensUIID.screen_start) && LoadMultipleScenes.Current is { TopPopUp: null };

    /// <summary>On one of the two screens before a sofa match, without a pop-up.</summary>
    private static bool IsOnSofa =>
        WanderSession.Screen is nameof(ScreensUIID.screen_local_select_side) or nameof(ScreensUIID.screen_local_select_team) && LoadMultipleScenes.Current is { TopPopUp: null };

    /// <param name="prepare">Runs at each start of the game, before its first scene.</param>
    public static WanderReport Run(Options options, ulong seed, Action? prepare = null)
    {
        var report = new WanderReport { Seed = seed };
        using var session = new WanderSession(options, report, prepare);
        var wanderer = new Wanderer(options, report, session);
        wanderer.Settle();
        while (report.Presses < options.Wander)
            wanderer.TakeTurn();
        session.CheckSave();
        return report;
    }

    private void TakeTurn()
    {
        if (Game.Current.Quitting || OnceIn(RestartEvery))
            session.Restart();
        else if (options.Hotplug && OnceIn(PlugEvery))
            session.PlugInOrOut(dice);
        else if (options.Hotplug && IsOnSofa && !OnceIn(LeaveSofaEvery))
            hands.ChooseOnSofa();
        else if (options.Hotplug && OnceIn(TakePadEvery))
            session.TakeAnotherPad(dice);
        else if (OnceIn(GoHomeEvery))
            GoHome();
        else if (OnceIn(MoveClockEvery))
            session.MoveClock(TimeSpan.FromHours(dice.Int(1, MostHoursSkipped + 1)));
        else if (OnceIn(WaitEvery))
            session.Seconds(dice.Float(1, 10));
        else if (Scenes.Find<AdvertFilm>() != null && !OnceIn(SkipAdvertEvery))
            session.Seconds(AdvertFilm.Seconds);
        else if (Controls.InPlay)
            (OnceIn(PauseEvery) ? hands.Pause : (Action)hands.Play)();
        else if (OnceIn(FumbleEvery))
            hands.Fumble();
        else
            Explore();

        // In a hurry the next press comes while the screen is still changing.
        if (!OnceIn(HurryEvery))
            Settle();
    }

    private void Settle()
    {
        session.WaitForInput();
        session.Seconds(0.2f);
        checks.Run();
    }

    /// <summary>Draws one of the choices; each try makes a choice less likely, until all are tried in proportion to their weights.</summary>
    private void Explore()
    {
        var choices = Choices();
        float[] weights = [.. choices.Select(choice => choice.Weight / (1 + tries.GetValueOrDefault(choice.Name) / choice.Weight))];
        float drawn = dice.Float(0, weights.Sum());
        int index = 0;
        while (index < choices.Count - 1 && (drawn -= weights[index]) > 0)
            index++;
        Take(choices[index], tries);
    }

    /// <summary>Tries "Back" first, then whatever he has tried least on this way.</summary>
    private void GoHome()
    {
        session.Trace("heads for the start screen");
        var triedOnTheWay = new Dictionary<string, int>();
        string from = WanderSession.Place;
        bool movesFocusBack = false;
        int last = report.Presses + PressesToGetHome;
        for (Settle(); !Game.Current.Quitting && !IsHome; Settle())
        {
            if (report.Presses >= last)
            {
                session.Fault($"Dead end: from {from} he only got to {WanderSession.Place}.");
                session.Restart();
                return;
            }

            string before = WanderSession.Place;
            var focus = Focus.Current;
            if (Controls.InPlay)
                hands.Pause();
            else if (movesFocusBack && hands.Actions.Contains("Back"))
                hands.Do("Back");
            else if (session.WaitsForOthers)
                session.AsAnybody(dice, TryWayOut);
            else
                TryWayOut();
            bool stays = !Game.Current.Quitting && WanderSession.Place == before;

            // On some screens "Back" first leads from a grid to a column, and only the next one leaves.
            movesFocusBack = stays && hands.LastAction == "Back" && Focus.Current != focus;
            if (stays)
                session.Seconds(1); // adverts, replays and intros end by themselves
        }

        void TryWayOut() => Take(Choices().MinBy(choice => (triedOnTheWay.GetValueOrDefault(choice.Name) + dice.Float(0.1f, 1)) / choice.HomeWeight)!, triedOnTheWay);
    }

    private static void Take(Choice choice, Dictionary<string, int> counts)
    {
        counts[choice.Name] = counts.GetValueOrDefault(choice.Name) + 1;
        choice.Press();
    }

    private List<Choice> Choices()
    {
        string place = WanderSession.Place;
        var targets = hands.Targets.ToList();
        bool readsDevices = Scenes.Find<ReadsDevices>() != null;
        List<Choice> choices = [new(place, 0.05f, 0.1f, hands.Fumble)];
        if (targets.Count == 0 && Scenes.Find<SimpleGameManager>() != null && !readsDevices)
            choices.Add(new Choice(place + " plays", 8, 20, hands.Play)); // a part of the match without a pause, such as a shoot-out
        if (Controls.IsTyping)
            choices.Add(new Choice(place + " types", 15, 0.1f, hands.TypeWord));
        foreach (string action in hands.Actions)
        {
            // On a screen that reads the devices itself, "Select" is the way on.
            var (weight, homeWeight) = action switch { "Back" => (1, 10), "Select" => (readsDevices ? 6 : 1, 2), _ => (0.3f, 0.1f) };
            choices.Add(new Choice($"{place} {action}", weight, homeWeight, () => hands.Do(action)));
        }

        // A grid of 60 cards or letters must not outweigh the one button that leads on.
        foreach (var siblings in targets.GroupBy(static control => control.Object.Parent))
        {
            float share = MathF.Min(1, MostPerGroup / siblings.Count());
            foreach (var control in siblings)
            {
                // The question before a match is left takes "Back" for "Stay".
                float homeWeight = control.Object.Name == "menu/leave" ? 20 : share;
                choices.Add(new Choice($"{place} {control.Object.Name} {control.Transform.SiblingIndex}", 2 * share, homeWeight, () => hands.Use(control)));
            }
        }

        return choices;
    }

    private bool OnceIn(int turns) => dice.Int(0, turns) == 0;

    /// <param name="Weight">Its random weight while he explores.</param>
    /// <param name="HomeWeight">Its weight while he heads for the start screen.</param>
    private sealed record Choice(string Name, float Weight, float HomeWeight, Action Press);
}
