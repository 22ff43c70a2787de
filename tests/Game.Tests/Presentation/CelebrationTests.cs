/*
 * Checks what is drawn after a goal, in a shoot-out and during a fade. Celebrating men are drawn
 * away from their real place through DrawnPose, so the tests add that offset to the position of
 * the man. Goals are brought about by setting the goal state or by reporting a goal trigger, then
 * the tests wait for a chosen moment of the scene.
 */
namespace Sevens.Tests.Presentation;

/// <summary>What is seen of a goal and of the curtain that hides restarts.</summary>
public sealed class CelebrationTests
{
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 0)] // an own goal
    public void Two_team_mates_run_to_the_scorer_and_are_back_in_their_places_at_the_kick_off(int toucher, int friends)
    {
        var match = TestMatch.InOpenPlay();
        match.Seconds(3);
        var scorer = match.Player(toucher, 4);
        var usual = Look();
        // The goal goes to side 0 in both cases. With a toucher from team 1 it is an own goal, for
        // which nobody comes running.
        match.Manager.SetState<GameManagerState_Goal>(FSMData.Goal(scorer, side: 0));
        match.Seconds(3.4f);

        Assert.Equal(friends, match.Everybody.Count(player => player != scorer && IsDrawnBeside(player, scorer)));

        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
        // Without a drawn pose a man is seen where the game has him, so nothing of the celebration
        // is left over.
        Assert.All(match.Everybody, player => Assert.Null(player.modelTransform.DrawnPose));
        Assert.Equal(usual, Look()); // he no longer laughs

        // Takes down the pictures on all parts of the scorer's model, so that a changed face shows
        // up as a difference between two calls.
        Texture?[] Look()
        {
            var parts = new List<MeshRenderer>();
            scorer.Object.GetAllBelow(parts);
            return [.. parts.SelectMany(static part => part.Materials).Select(static material => material?.Picture)];
        }
    }

    [Fact]
    public void The_net_never_hides_a_scorer_who_followed_his_ball_into_the_goal()
    {
        var match = TestMatch.InOpenPlay();
        match.Seconds(1);
        var scorer = match.Player(0, 4);
        scorer.Transform.Position = new Vector3(69, 0, 1);
        match.Manager.SetState<GameManagerState_Goal>(FSMData.Goal(scorer, side: 0));
        match.Seconds(2);

        float camera = Scenes.Find<CameraManager>()!.GetCamera("GameCamera6")!.Transform.Position.X;
        Assert.InRange(camera, 60, 67);
        // His drawn place is compared, not his real one at X 69. It has to lie up to 3 before the
        // camera, on the side of the field.
        Assert.InRange(scorer.Transform.Position.X + scorer.modelTransform.DrawnPose!.Value.At.X, camera - 3, camera);
    }

    [Theory]
    [InlineData(1, matchData.GameMode.quickMatch)]
    [InlineData(2, matchData.GameMode.quickMatch)]
    [InlineData(2, matchData.GameMode.challengeReceive)]
    public void The_scorer_shows_the_celebration_that_was_bought(int half, matchData.GameMode mode)
    {
        var match = TestMatch.InOpenPlay(home: 1, settings: data =>
        {
            data.gameMode = mode;
            data.items[0].Cheer = 4;
        });
        match.Seconds(1);
        if (half == 2)
            match.Manager.StartSecondTime();
        // The person's team is asked from the match, because the half and the mode may decide
        // which one he drives. The goal is then reported at the end where that team scores.
        int side = match.DrivenBy(0)!.team;
        match.TouchBall(side);
        match.Report(side == 0 ? "GoalRight" : "GoalLeft");
        match.Seconds(0.5f);

        Assert.Equal("Cheering", match.Player(side, 3).animator.StateName);
    }

    [Fact]
    public void Team_mates_run_to_whoever_decides_a_shoot_out_and_nobody_stands_behind_the_result()
    {
        var match = TestMatch.LoadShootOut(home: 1);
        match.Until(() => match.Manager.CurrentState is GameManagerState_PenalTopDown);
        // Three rounds leave team 1 with three hits and team 0 with three misses, so that the next
        // kick settles the matter.
        for (int i = 0; i < 3; i++)
        {
            match.Manager.GetPenaltiesMgr().Goal(1, true);
            match.Manager.GetPenaltiesMgr().Goal(0, false);
        }

        var hero = match.Everybody.Single(static player => player.CurrentState is GamePlayerState_PenaltyKick);
        match.Manager.SetState<GameManagerState_PenaltiesOn>(FSMData.Penalty(hero));
        match.Report("GoalRight");
        match.Seconds(2.6f);
        Assert.Equal(2, match.Everybody.Count(player => player != hero && IsDrawnBeside(player, hero)));

        match.Until(static () => Scenes.Find<endGameUI>() != null);
        match.Seconds(1);
        // A man without a drawn pose gives null, and null < -100 is false, so everybody has to be
        // drawn far away.
        Assert.All(match.Everybody, static player => Assert.True(player.modelTransform.DrawnPose?.At.Z < -100));
    }

    /// <summary>
    /// Measures from the drawn place of the player to the real place of the scorer. Who has no
    /// drawn pose is not beside him, even if he really stands there.
    /// </summary>
    private static bool IsDrawnBeside(GamePlayer player, GamePlayer scorer) =>
        player.modelTransform.DrawnPose is { } pose && Vector3.Distance(player.Transform.Position + pose.At, scorer.Transform.Position) < 2.5f;

    [Fact]
    public void The_curtain_covers_the_screen_when_a_fade_does_its_work_and_opens_again()
    {
        var match = TestMatch.WithoutPeople(); // a match has fades of its own
        match.Seconds(8); // until the intro's is over
        var fade = Fade.Instance;
        fade.Speed = 1;
        fade.StayCounter = 0.2f;
        bool isDone = false;
        fade.Activate(() => isDone = true, startOff: true);
        // The work of the fade runs as its callback, and at that moment the curtain must hide the
        // whole screen.
        match.Until(() => isDone, limit: 1.2f);
        Assert.True(IsCovered());

        match.Seconds(1.4f);
        Assert.False(fade.curtain.Object.Active);

        // Closes the curtain ahead of a fade. One second and one step later it is shut, and it
        // must open by itself when no fade follows.
        fade.CloseIn(1);
        match.Seconds(1.04f);
        Assert.True(IsCovered());
        match.Seconds(1); // the announced fade never comes
        Assert.False(fade.curtain.Object.Active);

        bool IsCovered() => fade.curtain.Object.Active && fade.curtain.AnchoredPosition.X == 0;
    }
}
