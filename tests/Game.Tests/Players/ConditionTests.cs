/*
 * Puts one footballer into a situation by force, lets simulated time pass and checks what his
 * state, body and animator show afterwards. xUnit builds a new instance for every test case, so
 * the constructor gives each case its own match, two steps old and with the manager's state
 * switched off. The tests then move time on through `Steps`, `Seconds` and `Until` of that match.
 */
namespace Sevens.Tests.Players;

/// <summary>Falls, landings, animation waits, stamina and pass ratings.</summary>
public class ConditionTests
{
    private readonly TestMatch match = TestMatch.Load();
    private readonly GamePlayer player;

    public ConditionTests()
    {
        player = match.Player(0, 4);
        match.Steps(2);
        match.Manager.CurrentState!.Enabled = false; // keep the kick-off from starting
    }

    [Theory]
    // animation, tag, wait by tag or by time, seconds to end early -> seconds waited
    [InlineData("getting Hit", "standup", true, 0, 1.3f)] // the tag stays until the next animation has faded in
    [InlineData("getting Hit", "standup", false, 0, 1.2f)]
    [InlineData("getting Hit", "standup", false, 0.5f, 0.7f)]
    [InlineData("idle", "never seen", true, 0, 1.05f)]
    public void A_wait_ends_with_its_animation(string state, string tag, bool byTag, float earlier, float seconds)
    {
        bool isOver = false;
        player.animator.FadeTo(state);
        // The callback marks the end of the wait. With `endsEarly` at 0.5 the 1.2 seconds of the
        // second row shrink to 0.7.
        player.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation(tag, then: () => isOver = true, endsWithTag: byTag, endsEarly: earlier));
        float start = Time.Now;
        match.Until(() => isOver, limit: 5);

        // Time moves in whole steps, so the window is wider above than below: 0.7 accepts 0.65 to
        // 0.85.
        Assert.InRange(Time.Now - start, seconds - 0.05f, seconds + 0.15f);
    }

    [Fact]
    public void Whoever_has_nothing_to_do_afterwards_waits_on()
    {
        player.animator.FadeTo("Rallying 0");
        player.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("cheer"));
        match.Seconds(12);

        Assert.IsType<GamePlayerState_WaitAnimation>(player.CurrentState);
        Assert.Empty(match.Errors);
    }

    [Fact]
    public void Called_away_in_a_jump_he_still_comes_down()
    {
        player.SetGravity(true);
        player.rb.Velocity = new Vector3(0, 4, 0);
        match.Steps(3);
        // The state changes while he is still in the air, so coming down must not depend on the
        // state he jumped in.
        player.SetState<GamePlayerState_AutoDefense>(null);
        match.Seconds(1.2f);

        Assert.Equal((0, false), (player.Transform.Position.Y, player.rb.UseGravity));
    }

    [Fact]
    public void Knocked_down_he_gets_up_as_whoever_drives_him_by_then()
    {
        match.Drive(player);
        player.GetHit("getting Hit");
        match.Until(() => player.CurrentState is GamePlayerState_PlayerControlled, limit: 2);

        player.GetHit("getting Hit");
        // He is handed to the computer after the hit, so the state he returns to has to be chosen
        // when he gets up.
        player.SetAIInput();
        match.Until(() => player.CurrentState is GamePlayerState_Auto, limit: 2);
    }

    [Fact]
    public void He_lands_on_his_feet()
    {
        player.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("kick"));
        player.SetGravity(true);
        player.rb.Velocity = new Vector3(5, 5, 0);
        match.Seconds(0.4f);
        Assert.True(player.Transform.Position.Y > 1);

        match.Until(() => !player.rb.UseGravity, limit: 2);
        // Landing leaves a tenth of the 5 m/s he flew with along x.
        Assert.Equal((0f, 0.5f), (player.Transform.Position.Y, MathF.Round(player.rb.Velocity.X, 2)));
        Assert.Single(match.Events, heard => heard.Name == "land");
        match.Until(() => player.CurrentState is GamePlayerState_Auto, limit: 3);
    }

    /// <summary>
    /// A push costs 0.5, and having exactly that is not enough: 0.5 is refused and kept, 0.51 goes
    /// down to 0.01.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "Cannot", 0.5f)]
    [InlineData(0.51f, "Push", 0.01f)]
    public void A_push_needs_more_strength_than_it_costs(float stamina, string shows, float left)
    {
        player.staminaMeter = stamina;
        player.TryToPushHit();

        Assert.Equal(left, player.staminaMeter, 3);
        Assert.Equal(shows == "Cannot", player.animator.IsIn("Cannot"));
    }

    [Fact]
    public void The_end_of_one_kick_does_not_come_in_the_middle_of_the_next()
    {
        player.EnableBallTransparency(true);
        player.EnableBallTransparency(false);
        match.Seconds(1);
        // The torso turns solid some time after the call with false, so this call must cancel that
        // change. The check follows 2.5 seconds after the first false, later than the 2.1 that
        // suffice below, so a surviving change would show.
        player.EnableBallTransparency(true);
        match.Seconds(1.5f);
        Assert.Equal(Layers.OpenTorso, player.torso.Layer);

        player.EnableBallTransparency(false);
        match.Seconds(2.1f);
        Assert.Equal(Layers.SolidTorso, player.torso.Layer);
    }

    [Theory]
    // the team-mate's offset ahead and aside, number of markers -> the pass rating
    [InlineData(10, 10, 0, 12.8f)]
    [InlineData(-10, 10, 0, 2.8f)]
    [InlineData(10, 10, 1, 1.8f)]
    [InlineData(10, 10, 3, 0.8f)]
    [InlineData(40, 0, 2, 0)]
    [InlineData(50, 0, 2, 2)]
    public void Free_men_ahead_are_worth_a_pass(float ahead, float aside, int markers, float score)
    {
        var mate = match.Player(0, 3);
        // The opponents go far behind, so that only the markers placed below count: one turns 12.8
        // into 1.8, three turn it into 0.8.
        foreach (var opponent in match.Manager.GetPlayers(1))
            opponent.Transform.Position = new Vector3(-50, 0, 30);
        player.Transform.Position = Vector3.Zero;
        mate.Transform.Position = new Vector3(ahead, 0, aside);
        for (int i = 0; i < markers; i++)
            match.Player(1, i).Transform.Position = mate.Transform.Position + Vector3.UnitZ;

        Assert.Equal(score, player.GetPlayerScoreToPassBall(20, mate), 3);
        Assert.Equal(0, player.GetPlayerScoreToPassBall(20, player));
    }
}
