/*
 * Checks power-ups in a running match: how their time runs around a goal, that borrowed speeds are
 * returned, and what the HUD lists. The tests start a kind through the match's PowerupsManager,
 * let steps or seconds pass, then read the manager, the footballers or the HUD labels.
 */
namespace Sevens.Tests.Balls;

public class PowerUpTests
{
    private readonly TestMatch match = TestMatch.InOpenPlay();

    private PowerupsManager PowerUps => match.Manager.powerupsManager!;

    [Fact]
    public void It_waits_for_the_ball_to_roll_again_after_a_goal()
    {
        match.Freeze();
        PowerUps.ActivatePowerUp<PowerUp_Area>(0);
        match.Seconds(6);
        match.TouchBall(team: 0);
        match.Player(1, 0).Transform.Position = new Vector3(66, 0, 30);
        match.SendBallOver("GoalRight");
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn, limit: 60);
        match.Freeze(); // a foul would stop its time again

        // Counts the remaining play time in steps. The HUD test below shows ten seconds for this
        // kind; six were spent before the goal, so about four are left.
        float left = 0;
        for (; PowerUps.IsPowerUpActive<PowerUp_Area>(0); left += Time.Step)
            match.Steps(1);
        Assert.InRange(left, 2.8f, 4.2f);
    }

    [Fact]
    public void Each_footballer_gets_his_own_speed_back()
    {
        // One footballer differs from the rest, so handing everybody a common speed at the end
        // would fail the comparison.
        match.Player(0, 3).speed += 1; // the captain's bonus
        var before = match.Everybody.Select(player => (player.speed, player.dribblingSpeed)).ToList();
        PowerUps.ActivatePowerUp<PowerUp_Speed>(0);
        Assert.Equal(6, match.Everybody.Where((player, i) => player.speed > before[i].speed).Count()); // not the goalkeeper

        EventManager.TriggerEvent(GameEvents.FirstTimeEnd);

        Assert.False(PowerUps.IsAPowerUpActive(0));
        Assert.Equal(before, match.Everybody.Select(player => (player.speed, player.dribblingSpeed)));
    }

    [Fact]
    public void All_kinds_may_run_at_once_though_the_screen_has_room_for_five()
    {
        match.Freeze();
        PowerUps.ActivatePowerUp<PowerUp_Speed>(1);
        match.Seconds(2);
        PowerUps.ActivatePowerUp<PowerUp_Tackle>(1);
        PowerUps.ActivatePowerUp<PowerUp_SuperShoot>(1);
        PowerUps.ActivatePowerUp<PowerUp_PowerBar>(1);
        PowerUps.ActivatePowerUp<PowerUp_Area>(1);
        PowerUps.ActivatePowerUp<PowerUp_Test2>(1);
        PowerUps.ActivatePowerUp<PowerUp_Test3>(1);
        PowerUps.ActivatePowerUp<PowerUp_Speed>(1); // neither doubled nor prolonged
        // Seven kinds run but five slots show. Speed began two seconds earlier, hence 8 while the
        // others start at 10.
        Assert.Equal(["8", "10", "10", "10", "10"], Seconds("PowerUpContainerRight"));
        Assert.Empty(Seconds("PowerUpContainerLeft"));

        match.Seconds(8.1f);
        // After 10.1 seconds Speed is over and a kind that had no slot has moved up; the others
        // have 1.9 left, shown as 2.
        Assert.Equal(["2", "2", "2", "2", "2"], Seconds("PowerUpContainerRight"));
        match.Seconds(3);
        Assert.Empty(Seconds("PowerUpContainerRight"));
        Assert.Empty(match.Errors);
    }

    /// <summary>What the HUD shows, from above.</summary>
    private static IEnumerable<string> Seconds(string container)
    {
        var slots = Scenes.FindByTag(container)!.Transform;
        for (int i = 0; i < slots.ChildCount; i++)
        {
            // Hidden slots are skipped, so an empty result means that the container shows nothing.
            if (slots.ChildAt(i).Object.Shown)
                yield return slots.ChildAt(i).ChildAt(1).Object.Get<Label>()!.Text;
        }
    }
}
