namespace Sevens.Match;

// Restarts and set pieces: positions the footballers and picks the next phase when play stops.
public sealed partial class SimpleGameManager
{
    // ---- throw-ins

    /// <summary>Largest |x| of a throw-in in metres, so that the thrower is never behind the goal line.</summary>
    private const float FarthestThrowIn = 68;

    /// <summary>Metres from the touchline at which the receiver of a throw-in is placed.</summary>
    private const float ThrowInReceiver = 12;

    /// <summary>Squared distance from the thrower within which opponents are moved away.</summary>
    private const float ThrowInRoom = 300;

    // ---- indices into goalKickPoints

    private const int GoalKickRight = 0, CornerRight = 2, GoalKickLeft = 4, CornerLeft = 6, PenaltyLeft = 8, PenaltyRight = 9;

    /// <summary>Index of the footballer who takes corners.</summary>
    private const int CornerTaker = 6;

    private readonly List<GamePlayer> crowding = [];

    private SceneObject PenaltiesBoard => Object.Parent!.Child("Canvas/BottomCenter/Penalties")!;

    // ---- every stoppage

    /// <summary>Makes the ball dead and cancels every pending reception, catch and kick. Each phase that interrupts play calls it first.</summary>
    public void StopPlay()
    {
        ball.SetState<BallState_OutOfBounds>(null);
        foreach (var side in players)
        {
            foreach (var player in side)
            {
                if (player.Exists())
                    player.OnPlayStopped();
            }
        }

        // Cancelling a set-piece taker makes the ball loose, so make it dead again.
        if (ball.CurrentState is not BallState_OutOfBounds)
            ball.SetState<BallState_OutOfBounds>(null);
    }

    // ---- kick-off

    public void MiddleKickOff(int scorer)
    {
        RestartPositions();
        OnKickOff(GetEnemyTeam(scorer));
    }

    public void MiddleKickOffPartTwo(int scorer) => HabilitarKickOff(GetEnemyTeam(scorer));

    public void RestartPositions()
    {
        ball.ResetPosition();
        gameCamera.Transform.Position = initialGameCameraTransform.position;
        gameCamera.Transform.Rotation = initialGameCameraTransform.rotation;
        foreach (var side in players)
        {
            foreach (var player in side)
            {
                if (player.Exists())
                    player.Reset();
            }
        }
    }

    public void OnKickOff(int team)
    {
        foreach (var side in players)
        {
            foreach (var player in side)
            {
                if (!player.Exists())
                    continue;
                if (player.PlayerInput is Input_Human)
                    player.SetState<GamePlayerState_PlayerControlled>(null);
                player.LookAtBall();
            }
        }

        GamePlayer kicker = players[team][^1], partner = players[team][^2];
        SetState<GameManagerState_InitialKick>(null);
        kicker.enableAreaColliders(false);
        var spot = ball.Transform.Position with { Y = gamePlayerY };
        Place(kicker, spot - new Vector3(0, 0, 1.5f));
        Place(partner, spot + new Vector3(0, 0, 2.5f));
        kicker.Rest();
        partner.mover.MoveFunction = static () => Vector3.Zero;
        kicker.LookAtBall();
        partner.LookAtBall();
        activateTouchButton(attack: kicker.PlayerInput is Input_Human, jumpButton: false, switchButtonAttack: false);
    }

    private static void Place(GamePlayer player, Vector3 at)
    {
        player.Transform.Position = at;
        player.rb.Velocity = Vector3.Zero;
    }

    /// <summary>Enables the kick-off: the taker may now play the ball.</summary>
    public void HabilitarKickOff(int team)
    {
        players[team][^2].Rest();
        players[team][^1].SetState<GamePlayerState_KickOff>(new FSMData());
    }

    // ---- over the touchline

    /// <summary>Starts a throw-in.</summary>
    /// <param name="outPosition">A point on the touchline that was crossed; only its z is used.</param>
    public void Lateral(Vector3 outPosition)
    {
        var spot = ball.Transform.Position;
        if (MathF.Abs(spot.X) > FarthestThrowIn)
            spot = new Vector3(MathF.CopySign(FarthestThrowIn, spot.X), 0, spot.Z);
        SetState<GameManagerState_OutOfBounds>(null);
        foreach (var side in players)
        {
            foreach (var player in side)
            {
                if (player.Exists() && player.CurrentState!.CanBeSwitchTo())
                    player.SetState<GamePlayerState_Auto>(null);
            }
        }

        int team = ball.LastPlayerTouched!.otherteam;
        var keeper = players[team][0];
        var thrower = GetClosetPlayerToPoint(team, spot, keeper)!;
        var receiver = GetClosetPlayerToPoint(team, spot, keeper, thrower)!;
        ball.LastPlayerTouched = thrower;
        foreach (var input in gameInput)
        {
            if (input != null)
                GetGamePlayerFromHumanController(input.mappedPlayer, input.team)?.SetState<GamePlayerState_PlayerControlled>(null);
        }

        Fade.Instance.Speed = 1;
        Fade.Instance.StayCounter = 0.5f;
        Fade.Instance.Activate(() => PlaceForThrowIn(thrower, receiver, spot with { Z = outPosition.Z }), startOff: true);
    }

    private void PlaceForThrowIn(GamePlayer thrower, GamePlayer receiver, Vector3 spot)
    {
        PutOnGround(receiver, spot.X, spot.Z - MathF.CopySign(ThrowInReceiver, spot.Z));
        PutOnGround(thrower, spot.X, spot.Z);
        foreach (var side in players)
        {
            if (side[0].Exists())
                side[0].Transform.Position = side[0].initialDefPosition;
        }

        GetClosetPlayersToPoint(spot, thrower.otherteam, toLeft: true, xOffset: 150, ThrowInRoom, crowding);
        foreach (var opponent in crowding)
            opponent.Transform.Position *= new Vector3(1, 1, 0.5f);
        thrower.SetState<GamePlayerState_Lateral>(FSMData.ThrowIn(receiver));
    }

    private void PutOnGround(GamePlayer player, float x, float z) => player.Transform.Position = new Vector3(x, gamePlayerY, z);

    // ---- over the goal line, beside the goal

    /// <summary>Starts a corner or a goal kick, depending on who touched the ball last.</summary>
    /// <param name="right">The line at +x.</param>
    public void OnSideGoal(bool right)
    {
        var toucher = ball.LastPlayerTouched!;

        SetState<GameManagerState_OutOfBounds>(null);
        int taking = toucher.otherteam, outwards = right ? 1 : -1;
        bool isCorner = toucher.team == (right ? 1 : 0), up = ball.Transform.Position.Z > ball.initialPosition.Z;
        int spot = (isCorner ? right ? CornerRight : CornerLeft : right ? GoalKickRight : GoalKickLeft) + (up ? 0 : 1);
        var runUp = isCorner ? new Vector3(2.5f * outwards, 0, up ? 2.5f : -2.5f) : new Vector3(7 * outwards, 0, 0);
        var data = FSMData.SetPiece(players[taking][isCorner ? CornerTaker : 0], (goalKickPoints[spot] + runUp).Flat(), spot);
        if (isCorner)
        {
            SetState<GameManagerState_CornerKick_Prepare>(data);
            return;
        }

        SetState<GameManagerState_GoalKickPrepare>(data);
        activateTouchButton(attack: !IsTeamIA(taking), jumpButton: false, switchButtonAttack: false);
    }

    /// <summary>Lines both teams up for a corner. The taker is left out, or he would leave his corner state.</summary>
    public void SetPositionsToCorner(int attackingTeam)
    {
        var lineUps = Tagged("CornerPositions").Transform;
        int side = MathF.Sign(ball.Transform.Position.Z);
        for (int team = 0; team < 2; team++)
        {
            var places = lineUps.ChildAt((team + attackingTeam) % 2);
            for (int i = 0; i < players[team].Length; i++)
            {
                var player = players[team][i];
                if (team == attackingTeam && i == CornerTaker)
                    continue;
                var place = places.ChildAt(i).Position;
                PutOnGround(player, attackingTeam == 1 ? -place.X : place.X, place.Z * side);
                if (player.PlayerInput is not Input_Human)
                    PrepareForCorner(player, team == attackingTeam);
            }
        }
    }

    private static void PrepareForCorner(GamePlayer player, bool attacks)
    {
        if (player.iidd == 0)
            player.SetState<GamePlayerState_GoalKeeper_Corner>(null);
        else if (attacks)
            player.SetState<GamePlayerState_AutoAttack_Corner>(null);
        else
            player.SetState<GamePlayerState_AutoDefense_Corner>(null);
    }

    /// <summary>Resets the outfielders' positions for a goal kick; the last forward waits up the pitch.</summary>
    public void RemovePlayerFromAreas()
    {
        foreach (var side in players)
        {
            for (int i = 1; i < side.Length; i++)
            {
                if (i < 6)
                    side[i].Reset();
                else
                    side[i].Transform.Position = new Vector3(side[i].initialAtkPosition.X, 0, 0);
            }
        }
    }

    // ---- fouls

    public void OnFreeKick(Vector3 foulPosition, int victimTeam)
    {
        gameCamera.SetTargetObject(ball.Transform);
        var margin = new Vector3(1, 0, 1); // the victim may stand over the line, but there the ball would be out
        var spot = Vector3.Clamp(foulPosition.Flat(), courtBoundsBottomLeft.Position.Flat() + margin, courtBoundsTopRight.Position.Flat() - margin);
        SetState<GameManagerState_FreeKick>(FSMData.SetPiece(players[victimTeam][1], spot));
    }

    public void OnPenalty(GamePlayer victim)
    {
        gameCamera.SetTargetObject(ball.Transform);
        videoInstance.PlayVideo(8, true);
        var spot = goalKickPoints[victim.team == 0 ? PenaltyRight : PenaltyLeft].Flat();
        SetState<GameManagerState_SimplePenalty>(FSMData.SetPiece(players[victim.team][1], spot));
    }

    // ---- all footballers

    /// <summary>
    /// Enables or disables the outfielders' body colliders, which are on only during kick-offs and goal kicks.
    /// </summary>
    public void EnablePlayersColliders(bool enable)
    {
        foreach (var side in players)
        {
            for (int i = 1; i < side.Length; i++)
                side[i].Object.Get<Collider>()!.Enabled = enable;
        }
    }

    /// <summary>Resumes play for every footballer who was idle during a set piece.</summary>
    public void ActivatePlayers()
    {
        foreach (var side in players)
        {
            foreach (var player in side)
            {
                if (player.Exists() && player.CurrentState is GamePlayerState_Iddle or GamePlayerState_PlayerControlled)
                    player.GoOn();
            }
        }
    }

    // ---- second half

    public void StartSecondTime()
    {
        isSecondTime = true;
        lastAttack = 0;
        tiempos.ChildAt(0).Object.Active = false;
        tiempos.ChildAt(1).Object.Active = true;
        SwitchInputsTeam();
        SwapTeamSide();
        areaCollider1.Active = areaCollider2.Active = false;
        ActivateRunningBar();
    }

    public void SwapTeamSide()
    {
        for (int team = 0; team < 2; team++)
        {
            foreach (var player in players[team])
            {
                if (!player.Exists())
                    continue;
                MirrorPlaces(player);
                player.SetTeam(1 - team, 0, setTeamGoals: true);
            }
        }

        (players[0], players[1]) = (players[1], players[0]);
    }

    private static void MirrorPlaces(GamePlayer player)
    {
        player.initialPosition = OtherEnd(player.initialPosition);
        player.initialAtkPosition = OtherEnd(player.initialAtkPosition);
        player.initialDefPosition = OtherEnd(player.initialDefPosition);
    }

    private static Vector3 OtherEnd(Vector3 place) => new(-place.X, 0, place.Z);

    // ---- shoot-out

    /// <summary>
    /// Parks everybody off the pitch; the shoot-out then places kicker and goalkeeper. They stand apart, or the physics would push them
    /// away from each other, as far as into the goal.
    /// </summary>
    public void ReUbicatePlayers()
    {
        var away = new Vector3(-100, -100, 0);
        referee!.Transform.Position = away;
        foreach (var side in players)
        {
            foreach (var player in side)
            {
                away.Z += 3;
                player.Rest();
                player.Transform.Position = away;
            }
        }
    }

    public void PenaltyPlayerSwap()
    {
        players[0][1].SetTeamGoals(1, 0);
        players[1][1].SetTeamGoals(0, 0);
    }

    public void SetPenaltiesUI() => PenaltiesBoard.Active = true;

    public penaltiesUI GetPenaltiesMgr() => PenaltiesBoard.Get<penaltiesUI>()!;
}
