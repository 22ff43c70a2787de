namespace Sevens.Match;

// Operations of the match manager that no match uses: smaller line-ups, extra pitch queries and developer aids.
public sealed partial class SimpleGameManager
{
    /// <summary>One-shot flag, cleared by <see cref="GetTutorialCameraTutorial"/>.</summary>
    public bool firstPenaltyTutorial;

    /// <summary>
    /// Debug: moves a side's <see cref="selectionDebugObject"/> to the point around which the switch button searches.
    /// </summary>
    public bool selectionDebug;

    public SceneObject[] selectionDebugObject = [];

    /// <summary>Logs where the shooting zones begin, when the match starts.</summary>
    public bool debugShootingAreas;

    public GamePlayer MainHumanPlayer => players[0][gameInputIndex[0]];

    public bool StateMachineInitialized => stateMachine != null;

    public static void destroyInstance() => instance.Value = null;

    public bool GetTutorialCameraTutorial()
    {
        bool wasSet = firstPenaltyTutorial;
        firstPenaltyTutorial = false;
        return wasSet;
    }

    /// <summary>Writes the score into the answered challenge's row. Nothing is sent or counted.</summary>
    public void ChallengeReceiveEnded() =>
        ChallengeSingleton.GetInstance().EndChallenge(team1.country!.shortName, team2.country!.shortName, score[1], score[0], matchData.Instance.challengeID!);

    private void LogShootingAreas()
    {
        foreach (float division in shootingAreaDivisions)
            Log.Info($"Shooting zone {division} begins at {players[0][^1].goalPoint - MathF.Sqrt(division) * Vector3.UnitX}");
    }

    /// <summary>Gives the tutorial's coach the looks of a country's coach.</summary>
    public IEnumerator<Wait> ReloadCoachSkeleton(ScriptableCountry country)
    {
        yield return Wait.EndOfFrame;
        var coach = tutorialManager!.Object.GetBelow<Figure>(hidden: true)!;
        coach.Shape = country.DT!.DTSkeleton;
        coach.Skin = country.DT.Skin;
        coach.Play("idle");
    }

    // ---- pitch queries

    public SceneObject GetCenterLeft() => CenterLeft;

    public SceneObject GetCenterRight() => CenterRight;

    public static bool IsPointOnRange(Vector3 point, bool left, float markX) => left ? point.X < markX : point.X > markX;

    /// <summary>The second outfielder of side 1, counted from its own goal.</summary>
    public GamePlayer? GetSecondRightTeamPlayer() => SecondDeepest(1);

    /// <summary>The second outfielder of side 0, counted from its own goal.</summary>
    public GamePlayer? GetSecondLeftTeamPlayer() => SecondDeepest(0);

    private GamePlayer? SecondDeepest(int team) =>
        players[team].Skip(1).Where(static player => player.Exists()).OrderBy(player => player.Transform.Position.X * (team == 0 ? 1 : -1)).ElementAtOrDefault(1);

    // ---- smaller teams

    /// <summary>Destroys everybody from number 2 up and leaves their slots empty.</summary>
    public void DestroyPlayers()
    {
        foreach (var side in players)
        {
            for (int i = 2; i < side.Length; i++)
            {
                side[i]?.Object.Destroy();
                side[i] = null!;
            }
        }
    }

    public void ReduceTeamsToTwo()
    {
        DestroyPlayers();
        players = Array.ConvertAll(players, static side => side[..2]);
    }

    /// <summary>Leaves one goalkeeper and one kicker on the pitch, and shortens both teams a second later.</summary>
    /// <param name="number">0 or 1: index of the footballer of side 0 who is removed.</param>
    public void EliminatePlayers(int number)
    {
        CallLater(1, ReduceTeamsToTwo);
        ReacomodatePlayers(number);
    }

    /// <summary>Hides that man of side 0 and the other one of side 1, and shows the remaining two.</summary>
    public void ReacomodatePlayers(int number)
    {
        int other = (number + 1) % 2;
        foreach (var player in new[] { players[0][number], players[1][other] })
        {
            player.SetState<GamePlayerState_WaitAnimation>(new FSMData());
            player.Object.Active = false;
        }

        players[0][other].Object.Active = players[1][number].Object.Active = true;
    }

    public void CancelAllPlayersInvokes()
    {
        foreach (var player in players.SelectMany(static side => side))
            player?.CancelCalls();
    }

    // ---- sides

    public void FullSwapSides()
    {
        SwitchInputsTeam();
        SwapTeamSide();
    }

    /// <summary>Mirrors both goalkeepers' places, gives each the other side's goal, and puts both on one marker.</summary>
    public void PenaltyGoalieSwap(Transform marker)
    {
        for (int team = 0; team < 2; team++)
        {
            var keeper = players[team][0];
            MirrorPlaces(keeper);
            keeper.SetTeam(team, 0, setTeamGoals: true);
            keeper.NewInit();
            keeper.SetTeamGoals(1 - team, 0);
            keeper.SetInitialPosition(marker, 1, 0);
        }
    }

    // ---- human inputs

    /// <summary>Takes the person off his man of that side and gives the side a new goalkeeper.</summary>
    public void AddOrRemoveHumanPlayer(InputPlayer person, int team)
    {
        GetGamePlayerFromHumanController(person, team)?.SetAIInput();
        CreateNewPlayer(team, 0);
    }

    /// <summary>Swaps two footballers' inputs without updating the inputs' back references or the markers.</summary>
    public static void SwitchInput(GamePlayer player, GamePlayer otherPlayer) =>
        (player.PlayerInput, otherPlayer.PlayerInput) = (otherPlayer.PlayerInput, player.PlayerInput);

    public GamePlayer? GetPlayerInput(int input) => input > 3 ? null : players[input % 2][input];

    // ---- touch pad

    /// <summary>Labels the jump button with what it does now: a running carrier spins, others jump.</summary>
    public void SetJumpButton(bool isRunning)
    {
        if (GetTouchInputHandler() is not { } pad || !IsButtonActive(pad.attack))
            return;
        pad.jumpSpin_txt!.Key = isRunning ? "match/spin" : "match/jump";
        pad.jumpSpinImg!.Sprite = isRunning ? pad.spinSprite : pad.jumpSprite;
    }

    public static bool IsButtonActive(SceneObject? button) => button is { Active: true };

    /// <summary>A touch-pad button and its original position.</summary>
    public sealed record RectTransformsAndOriginalPositions(RectTransform rectTransform, Vector2 originalPosition);
}
