/*
 * Runs a whole match step by step and measures it. Play builds the match, then calls Prepare,
 * which resets the static game state, seeds it and loads the scene, and then Run, which steps
 * until the match is over or FollowPhase finds it stuck. Results, faults and timings gather in one
 * Report that the helpers share. Event names and the places of ball and players go into a hash, by
 * which two runs of one seed can be compared.
 */
using System.Diagnostics;

namespace Sevens.Simulate;

/// <summary>Plays one match without a window, as fast as possible: the computer against itself or against a scripted person.</summary>
public sealed class ComputerMatch
{
    /// <summary>
    /// Timeouts in game seconds for detecting a stuck match: any phase, and open play beyond the length of a half.
    /// </summary>
    private const double LongestPhase = 30;

    /// <summary>
    /// Comes on top of the half: with a half of 60 seconds, open play counts as stuck after 180,
    /// and any other phase after 30.
    /// </summary>
    private const double LongestAttack = 120;

    private readonly Options options;
    private readonly Report report;
    /// <summary>
    /// The start value of 64-bit FNV-1a. Each Mix builds on the value before, so the order of the
    /// calls matters as much as their input.
    /// </summary>
    private ulong hash = 14695981039346656037;
    private GameManagerState? phase;
    private double phaseTime;

    /// <summary>
    /// This and the watch are both null when the computer plays itself.
    /// </summary>
    private readonly Person? person;
    private readonly PersonWatch? watch;

    private ComputerMatch(Options options, ulong seed)
    {
        this.options = options;
        report = new Report { Seed = seed };
        if (options.Player == null)
            return;
        person = Person.Find(options.Player);
        watch = new PersonWatch(person, report);
    }

    public static Report Play(Options options, ulong seed)
    {
        var match = new ComputerMatch(options, seed);
        match.Prepare();
        match.Run();
        return match.report;
    }

    /// <summary>
    /// The order matters: the reset comes first, and the seed is set before teams and scene, so
    /// that whatever they draw from Chance follows from it.
    /// </summary>
    private void Prepare()
    {
        Game.Reset(new SilentPlatform(report));
        Football.Register();
        Chance.Seed(report.Seed);
        QuickMatch.ChooseTeams();
        if (person != null)
            SeatPerson();
        var load = Scenes.Load(SoccerIngame.Name);
        // Loading moves on only with game steps. They come before Run, so they count neither as
        // game time nor as processor time.
        while (!load.Done)
            Game.AdvanceStep();

        var manager = SimpleGameManager.Instance;
        // A shorter half makes the clock run faster: 30 seconds give twice the multiplier of 60.
        manager.timeMultiplier = SimpleGameManager.REAL_TOTAL_TIME / options.Half;
        if (person == null)
        {
            manager.clubDifficulty = [options.Home, options.Away];
            manager.UpdateDificulty();
        }

        person?.Begin(report.Seed);
        var scribe = new Scribe(report);
        // Set after loading, so earlier events stay out of the hash. Only an event's name is mixed
        // in; its data goes to the scribe alone.
        EventManager.Witness = (name, data) =>
        {
            scribe.Hear(name, data);
            foreach (char letter in name)
                Mix(letter);
        };
    }

    // His team-mates play at the opponents' level, as in every match of people.
    private void SeatPerson()
    {
        var settings = matchData.Instance;
        settings.difficulty = options.Away;
        settings.powerups = false;
        settings.playersTeam[0] = matchData.playerTeam.home;
    }

    // After a draw a person would be asked whether he wants a shoot-out.
    private bool IsOver(GameManagerState? phase) => phase is GameManagerState_End || person != null && phase is GameManagerState_SecondTimeEnd;

    private void Run()
    {
        var manager = SimpleGameManager.Instance;
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        var process = Process.GetCurrentProcess();
        // Processor time covers all threads of the process, while the bytes above are those of
        // this thread.
        var begin = process.TotalProcessorTime;
        int steps = 0;
        while (!IsOver(manager.CurrentState) && !report.Stuck)
        {
            person?.Act();
            Game.AdvanceStep();
            watch?.Follow(manager);
            steps++;
            FollowPhase(manager);
            MixPlaces(manager);
        }

        // Process keeps values it has read; without this the time below could be the old one.
        process.Refresh();
        (report.Home, report.Away) = (manager.score[1], manager.score[0]);
        report.GameSeconds = Math.Round(steps * (double)Time.Step, 2);
        report.CpuSeconds = Math.Round((process.TotalProcessorTime - begin).TotalSeconds, 3);
        // The time is rounded to milliseconds and may be 0, so the floor of 0.001 prevents a
        // division by zero.
        report.Speed = Math.Round(report.GameSeconds / Math.Max(report.CpuSeconds, 0.001));
        report.BytesPerStep = (GC.GetAllocatedBytesForCurrentThread() - bytes) / steps;
        report.Hash = hash.ToString("x16");
    }

    /// <summary>
    /// Runs after each step. A change of state restarts the clock, so the limit applies to one
    /// unbroken stay in a phase, not to the sum of its visits.
    /// </summary>
    private void FollowPhase(SimpleGameManager manager)
    {
        if (manager.CurrentState != phase)
        {
            // Must come before Entry, which looks up the report by this field.
            phase = manager.CurrentState!;
            phaseTime = 0;
            Entry().Visits++;
        }

        phaseTime += Time.Step;
        Entry().Longest = Math.Round(Math.Max(Entry().Longest, phaseTime), 2);
        report.Stuck = phaseTime > (phase is GameManagerState_PlayOn ? options.Half + LongestAttack : LongestPhase);

        Report.Phase Entry()
        {
            // GameManagerState_PlayOn is reported as "PlayOn". The cut is by length, so it relies
            // on each state's class name having this prefix.
            string name = phase!.GetType().Name["GameManagerState_".Length..];
            if (!report.Phases.TryGetValue(name, out var entry))
                report.Phases[name] = entry = new Report.Phase();
            return entry;
        }
    }

    // ---- the determinism hash (FNV-1a)

    private void MixPlaces(SimpleGameManager manager)
    {
        Mix(manager.ball.Transform.Position);
        foreach (var side in manager.players)
        {
            foreach (var player in side)
                Mix(player.Transform.Position);
        }
    }

    private void Mix(Vector3 place)
    {
        // One part that is infinite or not a number makes the sum so too, hence a single test for
        // all three.
        if (!float.IsFinite(place.X + place.Y + place.Z))
            report.Faults.Add("A place is not a number.");
        // The raw bits are mixed, so even a difference in the last binary digit changes the hash.
        Mix(BitConverter.SingleToUInt32Bits(place.X));
        Mix(BitConverter.SingleToUInt32Bits(place.Y));
        Mix(BitConverter.SingleToUInt32Bits(place.Z));
    }

    /// <summary>
    /// Takes 32 bits at a time where FNV-1a takes bytes, so the result compares only with hashes
    /// made here. The product wraps at 64 bits.
    /// </summary>
    private void Mix(uint value) => hash = (hash ^ value) * 1099511628211;

    /// <summary>Discards the log, except that errors go into the report.</summary>
    private sealed class SilentPlatform(Report report) : HeadlessPlatform
    {
        public override void WriteLog(string line)
        {
            if (line.StartsWith("Error", StringComparison.Ordinal))
                report.Faults.Add(line);
        }
    }
}
