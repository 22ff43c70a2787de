namespace Sevens.Tests.Match;

/// <summary>How often somebody who plays well enough beats the computer.</summary>
public class GoalChanceTests
{
    private const int Tries = 30;

    /// <summary>So far he runs from the press to the kick.</summary>
    private const float RunUp = 4;

    [Theory]
    [InlineData(matchData.Difficulty.easy, 0.25f, 0.6f)]
    [InlineData(matchData.Difficulty.hard, 0.1f, 0.35f)]
    public void Who_dribbles_at_the_goal_and_shoots_from_15_metres_scores_now_and_then(matchData.Difficulty difficulty, float least, float most)
    {
        int goals = 0;
        for (int i = 0; i < Tries; i++)
            goals += Scores((ulong)i + 1, difficulty) ? 1 : 0;

        Assert.InRange(goals / (float)Tries, least, most);
    }

    /// <summary>From 35 m, with the whole other side before him.</summary>
    private static bool Scores(ulong seed, matchData.Difficulty difficulty)
    {
        var match = TestMatch.InOpenPlay(seed, home: 1, settings: settings => settings.difficulty = difficulty);
        match.Seconds(1); // until grass and ball have their friction
        var player = match.Drive(match.Player(0, 5));
        match.GiveBall(player, new Vector3(33, 0, Chance.Float(-12, 12)));
        var person = Controls.Player(0);
        float corner = seed % 2 == 0 ? 0.5f : -0.5f;

        for (int steps = 0; steps < 200 && match.Ball.Dribbler == player; steps++)
        {
            var way = player.goalPoint - player.Transform.Position;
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
