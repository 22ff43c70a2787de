namespace Sevens.Players;

// Stamina, being knocked down, and the AI's difficulty settings and pass rating.
public partial class GamePlayer
{
    /// <summary>0 to 1.</summary>
    public float staminaMeter = 1;

    /// <summary>The stamina update in use: normal, or the power-up's that keeps it full.</summary>
    public Action? staminaUpdate;

    // ---- set by the difficulty

    public bool iaDirectPass = true;

    /// <summary>The AI picks its pass receiver by weighted random choice (roulette) instead of taking the best.</summary>
    public bool iaChoosePassByRoulette = true;

    /// <summary>Maximum charge of an AI shot, 0 to 1.</summary>
    public float maxShootStr = 1;

    /// <summary>Probability that the AI pushes instead of tackling.</summary>
    public float iaDefensePushOrTackle = 0.5f;

    // ---- tuning

    /// <summary>By difficulty: the largest random offset of an AI shot from the middle of the goal, in metres.</summary>
    [Tuned] public float[] iaShootOffset = [];

    public float iaDefenseSlideTackleDistance = 6;
    [Tuned] public float iaDefenseShortAttackDistance;

    // Weights of GetPlayerScoreToPassBall.
    public float iaMultiplierPassOnCenterArea = 1;
    public float iaMultiplierPassOnShootArea = 1;
    public float iaMultiplierPassMarkFree = 1;
    public float iaMultiplierPassClose = 1;
    public float iaPassSqrMaxDistance = 1000;
    public float iaMultiplierPassForward = 1;

    // ---- stamina

    public void UpdateRunningBar() => staminaUpdate?.Invoke();

    public void NormalUpdateBar()
    {
        // Keys have no half tilt: a tired person who lets go of "run" walks, or his breath would not come back while he moves.
        bool walks = mover.tired && PlayerInput is Input_Human && !WantsToRun;
        staminaMeter = Math.Clamp(staminaMeter + UpdateStamina(mover.isRunning, mover.isJogging && !walks), 0, 1);
        manager.UpdateRunningBar(team, staminaMeter, PlayerInput.GetId());
        CheckTired();
    }

    public void PoweredUpdateBar()
    {
        staminaMeter = 1;
        manager.UpdateRunningBar(team, 1, PlayerInput.GetId());
    }

    public bool CheckTired()
    {
        bool isTired = staminaMeter <= 0.1f;
        mover.SetTired(isTired);
        return isTired;
    }

    public void RechargeStamina() => staminaMeter = Math.Clamp(staminaMeter + UpdateStamina(running: false, jogging: false), 0, 1);

    public void RefillEnergy()
    {
        staminaMeter = 1;
        mover.SetTired(false);
    }

    // ---- actions that cost stamina

    public void TryToPushHit() => TryTo<GamePlayerState_TryToHit>(pushHitStamina);

    public void TryToDodge() => TryTo<GamePlayerState_Dodge>(dodgeStamina);

    public void TryToDodgeAir() => TryTo<GamePlayerState_DodgeAir>(dodgeAirStamina);

    private void TryTo<S>(float cost) where S : GamePlayerState
    {
        if (cost < staminaMeter)
        {
            staminaMeter -= cost;
            SetState<S>(null);
        }
        else
        {
            animator.FadeTo("Cannot");
        }
    }

    // ---- falls and landings

    /// <summary>Knocks him down and waits until he has stood up.</summary>
    public void GetHit(string animationName)
    {
        enableAreaColliders(false);
        mover.SetRunning(false);
        animationDemo.ForceAnimation(animationName);
        SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("standup", then: GoOn, endsWithTag: true));
        rb.Velocity = Vector3.Zero;
        shootingBarBackground.Active = false;
    }

    /// <param name="where">The name of the body trigger that was hit.</param>
    public void GetHitByBall(string where)
    {
        var ball = manager.ball;
        enableAreaColliders(false);
        SetState<GamePlayerState_Hit>(FSMData.Blow(ball.rb.Velocity, bodyPart: where));
        ball.rb.Velocity = -ball.rb.Velocity;
    }

    /// <summary>Lands him at the end of a jump.</summary>
    public void OnGroundTouch()
    {
        if (rb.Velocity.Y >= 0)
            return;
        SetGravity(false);
        AdjustPosition();
        animator.FadeTo("Jump Land", 0.5f);
        EventManager.TriggerEvent(GameEvents.Land, this);
        rb.Velocity = rb.Velocity.Flat() * manager.playerBrakeOnLand;
        SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("standup", then: () => SetState<GamePlayerState_Auto>(null)));
    }

    // ---- AI

    /// <summary>AI settings per difficulty, from easy to hard.</summary>
    private static readonly Skill[] skills =
    [
        new(DirectPass: false, Roulette: true, ShootStrength: 0.8f, ShootChance: 0, PushOrTackle: 0.01f, Evades: false, EvasionChance: 1, JumpError: 3),
        new(DirectPass: false, Roulette: true, ShootStrength: 0.82f, ShootChance: 0.15f, PushOrTackle: 0.2f, Evades: false, EvasionChance: 1, JumpError: 2.2f),
        new(DirectPass: false, Roulette: false, ShootStrength: 0.9f, ShootChance: 0.35f, PushOrTackle: 0.4f, Evades: true, EvasionChance: 0.45f, JumpError: 1.9f),
        new(DirectPass: true, Roulette: false, ShootStrength: 1, ShootChance: 0.65f, PushOrTackle: 0.5f, Evades: true, EvasionChance: 1, JumpError: 0),
    ];

    public void LoadDificulty(matchData.Difficulty dificulty)
    {
        var skill = skills[(int)dificulty];
        iaDirectPass = skill.DirectPass;
        iaChoosePassByRoulette = skill.Roulette;
        maxShootStr = skill.ShootStrength;
        iaDefensePushOrTackle = skill.PushOrTackle;
        GetState<GamePlayerState_RecivePass>().iaShootChance = skill.ShootChance;
        GetState<GamePlayerState_Dribbling>().ActivateEvasion(skill.Evades, skill.EvasionChance);
        if (iidd == 0 && manager.IsTeamIA(team))
            GetState<GamePlayerState_Saving>().jumpStrengthRandomOffset = skill.JumpError;
    }

    /// <summary>
    /// AI: kicks a loose ball first time near either goal, as a shot or a clearance. Only the nearest footballer does,
    /// so that two do not run for the same ball.
    /// </summary>
    public void StrikeBeforeGoal()
    {
        float x = manager.ball.Transform.Position.X;
        bool isUrgent = MathF.Abs(x - goalPoint.X) < 26 || MathF.Abs(x + goalPoint.X) < 10;
        if (isUrgent && GamePlayerState_Kicking.IsThere(this) && manager.GetClosetPlayerToPoint(team, manager.ball.Transform.Position) == this)
            SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot());
    }

    /// <summary>True if he may strike the cross that is in the air, and none of the computer's men on his side stands nearer to where it comes down.</summary>
    public bool IsFirstAtCross()
    {
        if (!GamePlayerState_Kicking.IsThere(this))
            return false;
        float time = manager.ball.GetTimeToPosition(playerHeight);
        var place = time > 0 ? manager.ball.getPositionToTime(time) : manager.ball.Transform.Position;
        return manager.GetClosetPlayerToPoint(team, place, manager.players[team][0], anyInput: false) == this;
    }

    /// <summary>Aims a tackle: turns to the ball of a carrier who waits, otherwise faces a point ahead of the carrier, leading him more the faster he runs.</summary>
    /// <param name="sqrDistance">Squared distance to the ball.</param>
    public void AimAtCarrier(GamePlayer carrier, float sqrDistance)
    {
        // The standing tackle does not turn him, and he may stand beside or inside a carrier who waits: every tackle would miss the ball.
        if (sqrDistance < iaDefenseShortAttackDistance && carrier.rb.Velocity.LengthSquared() < WaitsBelow)
        {
            facingDirection = (manager.ball.Transform.Position - Transform.Position).Flat().Normalized();
            LookAlong(facingDirection);
            return;
        }

        var way = (carrier.Transform.Position - Transform.Position).Flat().Normalized();
        if (sqrDistance >= AimsAheadFrom)
        {
            float lead = LongestLead * Math.Clamp(carrier.rb.Velocity.LengthSquared() / FullLeadSpeed, 0, 1);
            var ahead = (carrier.Transform.Position + carrier.modelTransform.Forward * lead - Transform.Position).Flat().Normalized();
            if (Vector3.Dot(ahead, way) >= 0.5f)
                way = ahead;
        }

        facingDirection = way;
    }

    /// <summary>Squared speed below which a carrier waits.</summary>
    private const float WaitsBelow = 1;

    // Leading a tackle: squared distance from which it applies, squared carrier speed for the full lead, and the full
    // lead in metres.
    private const float AimsAheadFrom = 5.5f;
    private const float FullLeadSpeed = 70;
    private const float LongestLead = 5;

    /// <summary>Rates a team-mate as a pass receiver; higher is better, and he himself gets 0.</summary>
    /// <param name="markedSqrDist">Squared distance within which an opponent counts as a marker.</param>
    public float GetPlayerScoreToPassBall(float markedSqrDist, GamePlayer mate)
    {
        if (mate == this)
            return 0;
        var from = Transform.Position;
        var to = mate.Transform.Position;
        int markers = CountMarkers(to, markedSqrDist);
        float score = iaMultiplierPassMarkFree * Math.Max(0, 2 - markers);
        if (markers == 0)
            score += iaMultiplierPassForward * MathF.Max(0, (to.X - from.X) * courtSide);

        if (manager.IsOnArea(to, right: team == 0, center: false))
            score += iaMultiplierPassOnShootArea + iaMultiplierPassOnCenterArea;
        else if (manager.IsOnArea(to, right: team == 0, center: true))
            score += iaMultiplierPassOnCenterArea;

        return score + iaMultiplierPassClose * MathF.Max(0, 1 - Vector3.DistanceSquared(from, to) / iaPassSqrMaxDistance);
    }

    private int CountMarkers(Vector3 of, float sqrDistance)
    {
        int markers = 0;
        foreach (var opponent in manager.GetPlayers(otherteam))
        {
            if (opponent.Exists() && Vector3.DistanceSquared(opponent.Transform.Position, of) < sqrDistance)
                markers++;
        }

        return markers;
    }

    private sealed record Skill(
        bool DirectPass, bool Roulette, float ShootStrength, float ShootChance, float PushOrTackle, bool Evades, float EvasionChance, float JumpError);
}
