/*
 * Fills in the steps of GameManagerState_FreeKick for a penalty: OnReady puts everybody in place,
 * NextPlayerState readies the kicker, and NextGameState hands him to
 * GameManagerState_SimplePenaltiesOn, which waits for the kick. The kicker is player throughout;
 * his courtSide and team decide the goal, the goalkeeper and the places.
 */
namespace Sevens.Match;

/// <summary>Sets up a penalty during the match: places kicker, goalkeeper and everybody else.</summary>
public class GameManagerState_SimplePenalty : GameManagerState_FreeKick
{
    /// <summary>Metres that the goalkeeper stands in front of the goal line.</summary>
    private const float OffTheLine = 0.4f;

    public Camera? penalCam;

    protected override void NextGameState() => game.SetState<GameManagerState_SimplePenaltiesOn>(FSMData.Penalty(player));

    protected override void NextPlayerState() => player.SetState<GamePlayerState_PenaltyKick>(FSMData.PenaltyKick(isShootOut: false));

    protected override void OnReady()
    {
        base.OnReady();
        var goalkeeper = game.players[player.otherteam][0];
        goalkeeper.SetState<GamePlayerState_PenaltyDefense>(null);
        // The goalkeeper's courtSide points from his goal into the pitch: at -1 he stands at
        // goalPoint.X - 0.4.
        Place(goalkeeper, player.goalPoint + new Vector3(OffTheLine * goalkeeper.courtSide, 0, 0));
        game.ball.SetState<BallState_Loose>(null);
        game.ball.rb.Velocity = game.ball.rb.AngularVelocity = Vector3.Zero;

        EventManager.TriggerEvent(GameEvents.PenaltyKick);
        game.videoInstance.PlayVideo(7, player.courtSide == 1);
        EventManager.TriggerEvent(GameEvents.StartPenalty, player, player.team);
        EventManager.TriggerEvent(GameEvents.SimplePenalty, player, player.team);
        LineUp();
        game.ApplyPlayerToUI(goalkeeper);
        player.TurnControlledIndicatorToPenalCamera(player.courtSide);
        goalkeeper.TurnControlledIndicatorToPenalCamera(player.courtSide);
        game.activateTouchButtonsPenalty(attack: game.IsTeamIA(goalkeeper.team));
    }

    /// <summary>Lines the other outfielders up around the penalty area.</summary>
    private void LineUp()
    {
        var lineUps = Scenes.FindByTag("PenaltyPositions")!.Transform;
        for (int team = 0; team < 2; team++)
        {
            // Child 0 is for the kicking side, child 1 for the defenders: if side 1 kicks, team 1
            // gets (1 + 1) % 2 = 0.
            var places = lineUps.ChildAt((team + player.team) % 2);
            for (int i = 1; i < game.players[team].Length; i++)
            {
                var other = game.players[team][i];
                if (other == player)
                    continue;
                // Index 0, the goalkeeper, has no place here, and the kicker's stays empty: if he
                // is number 3, child 2 is unused.
                var place = places.ChildAt(i - 1).Position;
                // The places are laid out for courtSide 1; at -1 an x of 30 becomes -30, while z
                // stays.
                Place(other, new Vector3(place.X * player.courtSide, 0, place.Z));
                other.Rest();
            }
        }
    }
}
