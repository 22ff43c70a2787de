namespace Sevens.Simulate;

/// <summary>Counts whether a person's passes reach the team-mate whom he means, and whom his "change" button gives him.</summary>
public sealed class PersonWatch(Person person, Report report)
{
    /// <summary>Ball speed in m/s below which the pass was broken off by a tackle.</summary>
    private const float Kicked = 12;

    private const float PassLasts = 5;

    /// <summary>Steps after the press in which the ball must have left.</summary>
    private const int PassBegins = 20;

    /// <summary>An opponent within these metres makes a pass a pressed one.</summary>
    private const float Pressed = 3;

    /// <summary>Metres by which another footballer may be better placed than the one that he got.</summary>
    private const float NearlyBest = 2;

    private (StyledPlayer.AimedPass Aim, GamePlayer By, float At)? flying;
    private GamePlayer? driven;
    private float bestCost = float.MaxValue;

    /// <summary>Call after each physics step.</summary>
    public void Follow(SimpleGameManager game)
    {
        bool isInPlay = game.CurrentState is GameManagerState_PlayOn;
        if (person is StyledPlayer player)
            FollowPass(player, game.ball, isInPlay);
        FollowChange(game, isInPlay);
    }

    private void FollowPass(StyledPlayer player, Ball ball, bool isInPlay)
    {
        if (flying is { } pass)
        {
            bool isTaken = ball.Dribbler.Exists() && ball.Dribbler != pass.By;
            if (!isTaken && isInPlay && Time.Now - pass.At <= PassLasts)
                return;
            Count(pass.Aim, arrives: isTaken && isInPlay && ball.Dribbler == pass.Aim.To);
            flying = null;
        }
        else if (player.LastPass is { } aim && ball.CurrentState is BallState_Loose && ball.LastPlayerTouched is { } by && by.team == aim.To.team && by != aim.To)
        {
            player.LastPass = null;
            if (ball.rb.Velocity.Length() < Kicked || by.CurrentState is GamePlayerState_Hit)
                Count(aim, arrives: false);
            else if (player.Step - aim.Step < PassBegins)
                flying = (aim, by, Time.Now);
        }
    }

    private void Count(StyledPlayer.AimedPass aim, bool arrives)
    {
        report.AimedPasses++;
        report.AimedPassesArrived += arrives ? 1 : 0;
        if (aim.Opponent >= Pressed)
            return;
        report.PressedPasses++;
        report.PressedPassesArrived += arrives ? 1 : 0;
    }

    private void FollowChange(SimpleGameManager game, bool isInPlay)
    {
        var me = game.gameInput[0]!.currentPlayer!;
        if (isInPlay && driven != null && me != driven && person.Fingers.IsHeld(Key.Q))
        {
            report.Changes++;
            report.ChangesToBest += Cost(me) < bestCost + NearlyBest ? 1 : 0;
        }

        driven = me;
        bestCost = float.MaxValue;
        foreach (var man in game.players[me.team])
        {
            if (man.iidd > 0 && man != me && man.CurrentState!.CanBeSwitchTo())
                bestCost = MathF.Min(bestCost, Cost(man));
        }

        float Cost(GamePlayer man) => StyledPlayer.Cost(man, man.Transform.Position.Flat(), game.ball.Transform.Position.Flat());
    }
}
