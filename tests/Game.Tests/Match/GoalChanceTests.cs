/*
 * Plays scripted attacks through whole simulated matches and checks how often they end in a goal
 * or on target. One script, Scores, dribbles against the full opposing team; the other,
 * ShootsAlone, clears the pitch down to the captain and the goalkeepers and shoots from a given
 * distance. Each attempt loads a match with its own seed, so a test measures a rate over a fixed
 * row of seeds and accepts a band instead of one exact number. Both scripts work the buttons and
 * the stick as a person would and read the result from score[1].
 */
namespace Sevens.Tests.Match;

/// <summary>Scoring rates of a scripted player against the AI.</summary>
public class GoalChanceTests
{
    private const int Tries = 30;

    /// <summary>Metres that he runs between the press and the kick.</summary>
    private const float RunUp = 4;

    [Theory]
    [InlineData(matchData.Difficulty.easy, 0.4f, 0.9f)]
    [InlineData(matchData.Difficulty.hard, 0.15f, 0.65f)]
    public void Who_dribbles_at_the_goal_and_shoots_from_15_metres_scores_now_and_then(matchData.Difficulty difficulty, float least, float most)
    {
        int goals = 0;
        // Seeds run from 1 to 30. For the easy case the band 0.4 to 0.9 means 12 to 27 goals, for
        // the hard case 0.15 to 0.65 means 5 to 19.
        for (int i = 0; i < Tries; i++)
            goals += Scores((ulong)i + 1, difficulty) ? 1 : 0;

        Assert.InRange(goals / (float)Tries, least, most);
    }

    /// <summary>
    /// The hold grows with the seed from 0.1 s to 2 s, so the twenty shots cover short taps and
    /// long presses alike.
    /// </summary>
    [Fact]
    public void Shots_from_beyond_40_metres_hardly_ever_score() =>
        Assert.InRange(Enumerable.Range(1, 20).Count(i => ShootsAlone((ulong)i, from: 50, hold: 0.1f * i, precision: 100).Scores), 0, 2);

    [Fact]
    public void A_trained_captain_hits_the_target_more_often()
    {
        int OnTarget(int precision) => Enumerable.Range(1, 30).Count(i => ShootsAlone((ulong)i, from: 28, hold: 0.6f, precision).IsOnTarget);

        // Both counts use the same 30 seeds, so precision is the only input that differs between
        // them.
        Assert.InRange(OnTarget(100) - OnTarget(10), 4, 30);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_shot_held_for_a_second_stays_on_target_with_few_buttons_too(bool few) =>
        Assert.InRange(Enumerable.Range(1, 20).Count(i => ShootsAlone((ulong)i, from: 20, hold: 1, precision: 100, few).IsOnTarget), 14, 20);

    /// <summary>The captain, alone with an easy goalkeeper, aims at a corner with the stick.</summary>
    private static (bool Scores, bool IsOnTarget) ShootsAlone(ulong seed, float from, float hold, int precision, bool few = false)
    {
        var match = TestMatch.InOpenPlay(seed, home: 1);
        match.Manager.easyMobileControllers = few;
        PlayerSaveData.Instance.precision = precision;
        match.Seconds(1);
        match.Freeze();
        var captain = match.Drive(match.Player(0, 5));
        // Number 0 is the goalkeeper on either side, so the filter keeps both goalkeepers and the
        // captain.
        foreach (var other in match.Everybody.Where(other => other.iidd > 0 && other != captain))
            other.Object.Active = false;
        match.Player(1, 0).GoOn();
        match.GiveBall(captain, captain.goalPoint - from * Vector3.UnitX);
        Controls.Player(0).Press("shot", true);
        match.Steps(2);
        // Even seeds aim at one corner, odd seeds at the other, while the button is already held.
        TestMatch.Tilt(0, 0, seed % 2 == 0 ? 1 : -1);
        match.Seconds(hold);
        Controls.Player(0).Press("shot", false);
        // Position and velocity mean something only once the ball has left the foot, so they are
        // read after this wait.
        match.Until(() => match.Ball.CurrentState is BallState_Loose, limit: 2);

        Vector3 at = match.Ball.Transform.Position, velocity = match.Ball.rb.Velocity;
        // Extends the flight in a straight line to the goal line, ignoring height. With 20 m to
        // go, velocity (20, 0, 4) and Z 1, the ball arrives at 1 + 4 / 20 * 20 = 5, which is
        // within 6.4 m of the middle.
        bool isOnTarget = MathF.Abs(at.Z + velocity.Z / velocity.X * (captain.goalPoint.X - at.X)) < 6.4f;
        match.Seconds(4);
        return (match.Manager.score[1] > 0, isOnTarget);
    }

    /// <summary>Dribbles from 35 m against the whole opposing team and shoots.</summary>
    private static bool Scores(ulong seed, matchData.Difficulty difficulty)
    {
        var match = TestMatch.InOpenPlay(seed, home: 1, settings: settings => settings.difficulty = difficulty);
        match.Seconds(1); // wait until the physics materials of ground and ball are set
        var player = match.Drive(match.Player(0, 5));
        match.GiveBall(player, new Vector3(33, 0, Chance.Float(-12, 12)));
        var person = Controls.Player(0);
        float corner = seed % 2 == 0 ? 0.5f : -0.5f;

        // Ends after 200 steps, or as soon as he is no longer the dribbler, be it by a tackle or
        // by his own shot.
        for (int steps = 0; steps < 200 && match.Ball.Dribbler == player; steps++)
        {
            var way = player.goalPoint - player.Transform.Position;
            // The press comes at 19 m, because he runs on for about 4 m before the kick.
            bool isNear = way.Length() < 15 + RunUp;
            var stick = way.Normalized();
            TestMatch.Tilt(0, stick.X, isNear ? corner : stick.Z);
            person.Press("run", !isNear);
            person.Press("shot", isNear);
            if (isNear)
            {
                match.Seconds(0.25f);
                person.Press("shot", false);
            }

            match.Steps(1);
        }

        match.Seconds(3);
        return match.Manager.score[1] > 0;
    }
}
